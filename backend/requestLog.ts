/*
 * Keeps the latest 2000 requests in memory, oldest first. The middleware stores an entry at once
 * and completes it in steps: the body when it has been read, the status when the handlers after it
 * are done.
 */
import type { Context, MiddlewareHandler } from 'hono';

const maxEntries = 2000;

export type LoggedRequest = {
  time: string;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** Null until the request is answered. */
  status: number | null;
};

async function readBody(c: Context): Promise<unknown> {
  if (c.req.method === 'GET') return null;
  // Of an uploaded file only name, type and size are kept, not its bytes.
  if (c.req.header('content-type')?.startsWith('multipart/form-data')) {
    const form = await c.req.formData();
    return Object.fromEntries(
      [...form].map(([name, value]) => [
        name,
        typeof value === 'string'
          ? value
          : { name: value.name, type: value.type, size: value.size },
      ]),
    );
  }
  const body = await c.req.text();
  try {
    return body === '' ? null : JSON.parse(body);
  } catch {
    // Text that isn't valid JSON is logged as it came.
    return body;
  }
}

export function createRequestLog() {
  const entries: LoggedRequest[] = [];

  const record: MiddlewareHandler = async (c, next) => {
    const entry: LoggedRequest = {
      time: new Date().toISOString(),
      method: c.req.method,
      path: c.req.path,
      query: c.req.query(),
      headers: c.req.header(),
      body: null,
      status: null,
    };
    entries.push(entry);
    if (entries.length > maxEntries) entries.shift();
    entry.body = await readBody(c);
    await next();
    entry.status = c.res.status;
  };

  // `splice(0)` empties the array in place, so `entries` stays the same array that `record` fills.
  return { entries, record, clear: () => entries.splice(0) };
}

export type RequestLog = ReturnType<typeof createRequestLog>;
