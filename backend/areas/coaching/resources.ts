/*
 * Serves one list of coaching resources per account in two views: the shelf holds the entries
 * whose `is_added` is set, and the search looks through all of them. Adding a book only sets that
 * flag on the account's record, so the next read of the shelf shows it.
 */
import type { Context } from 'hono';
import { refuse } from '../../answers';
import { plainLetters } from '../../letters';
import type { Area } from '../../world';
import { pageOf } from './pages';

/** The books from which a student studies: their shelf, and the catalogue that it is filled from. */
export const resources: Area = (api, { records, sessions }) => {
  const path = '/counseling/v3/resources';
  const catalogueOf = (c: Context) => records.of(sessions.accountOf(c)).coaching.resources;
  // Ids are compared as text because the path parameter is a string.
  const named = (c: Context) =>
    catalogueOf(c).find(({ id }) => String(id) === c.req.param('id')) ??
    refuse(404, 'resource_not_found', 'There is no such resource.');

  api.get(`${path}/`, (c) =>
    c.json(
      pageOf(
        c,
        catalogueOf(c).filter(({ is_added }) => is_added),
      ),
    ),
  );

  // Has to be registered ahead of the `:id` route, which has the same shape and would otherwise
  // take "catalog" for an id.
  api.get(`${path}/catalog/`, (c) => {
    const term = plainLetters(c.req.query('search') ?? '').trim();
    if (!term) return refuse(400, 'search_required', 'The catalogue has to be searched.');
    const found = catalogueOf(c).filter(({ name, publisher_name, lesson }) =>
      plainLetters([name, publisher_name, lesson].join(' ')).includes(term),
    );
    return c.json(pageOf(c, found));
  });

  api.get(`${path}/:id/`, (c) => c.json(named(c)));

  api.put(`${path}/:id/`, (c) => {
    const resource = named(c);
    resource.is_added = true;
    return c.json(resource);
  });
};
