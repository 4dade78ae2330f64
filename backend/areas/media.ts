import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Area } from '../world';

/** Recordings and other files of the servers' store. A player asks for them in parts. */
export const media: Area = (api) => {
  api.get(
    '/files/media/*',
    serveStatic({
      root: join(__dirname, '..', 'media'),
      rewriteRequestPath: (path) => path.slice('/files/media'.length),
    }),
  );
};
