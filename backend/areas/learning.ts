import { refuse } from '../answers';
import type { Area } from '../world';

const sources = [
  { id: 0, name: 'Tümü' },
  { id: 11, name: 'AYT Sayısal' },
  { id: 12, name: 'TYT' },
];

/** The student's learning paths and their items. */
export const learning: Area = (api, { records, sessions }) => {
  api.get('/learning/api/v2/learner/sources/', (c) => {
    sessions.accountOf(c);
    return c.json(sources);
  });

  api.get('/learning/api/v2/learner/component/:id/', (c) => {
    const { pathItems } = records.of(sessions.accountOf(c));
    const item = pathItems.find(({ id }) => String(id) === c.req.param('id'));
    return c.json(item ?? refuse(404, 'component_not_found', 'There is no such item.'));
  });
};
