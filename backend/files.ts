import type { MiddlewareHandler } from 'hono';

/**
 * The records name files by their path on the file server. An answer names them by the address
 * under which whoever asked reaches this backend.
 */
export const withFileAddresses = (json: string, origin: string): string =>
  json.replaceAll('"/files/', `"${origin}/files/`);

export const addressFiles: MiddlewareHandler = async (c, next) => {
  await next();
  if (!c.res.headers.get('content-type')?.startsWith('application/json')) return;
  const body = withFileAddresses(await c.res.text(), new URL(c.req.url).origin);
  c.res = new Response(body, c.res);
};
