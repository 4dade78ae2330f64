import type { Context } from 'hono';

const SIZE = 10;

/** The page of a list that a query asks for. */
export function pageOf<Item>(c: Context, items: readonly Item[]) {
  const page = Number(c.req.query('page') ?? 1);
  const size = Number(c.req.query('size') ?? SIZE);
  const end = page * size;
  const next = new URL(c.req.url);
  next.searchParams.set('page', String(page + 1));
  return {
    count: items.length,
    next: end < items.length ? next.href : null,
    results: items.slice(end - size, end),
  };
}
