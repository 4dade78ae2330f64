import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

/** Some app routes and endpoints share a path: only who opens a page gets the page. */
const opensPage = (accept = '', fetchMode = '') =>
  accept.includes('text/html') || fetchMode === 'navigate';

/** The app shows pages of the web site in frames, and is never in one itself. */
const isFramed = (destination = '') => destination === 'iframe';

/** Serves the exported single-page app; what it doesn't answer is left to the endpoints. */
export function createPage(staticDir: string): Hono {
  const page = new Hono();
  const index = serveStatic({ root: staticDir, path: 'index.html' });

  page.get('*', serveStatic({ root: staticDir }));
  page.get('*', (c, next) => {
    const isPage =
      opensPage(c.req.header('accept'), c.req.header('sec-fetch-mode')) &&
      !isFramed(c.req.header('sec-fetch-dest'));
    return isPage && !c.req.path.startsWith('/files/') ? index(c, next) : next();
  });
  return page;
}
