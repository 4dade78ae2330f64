import { resolveTabsShown } from './searchTabs';

const searching = { query: 'de', tab: 'all', state: 'loading', count: undefined } as const;

test.each([
  ['nothing is searched for', { query: '', state: 'default' } as const, true, false],
  ['there are results', { state: 'default', count: 0 } as const, false, true],
  ['another tab has matches', { tab: 'past', state: 'empty', count: 3 } as const, false, true],
  ['no tab has any', { tab: 'past', state: 'empty', count: 0 } as const, true, false],
  ['all came back empty first', { state: 'empty' } as const, true, false],
  ['one tab came back empty first', { tab: 'past', state: 'empty' } as const, false, true],
  ['nothing is known, after a search with tabs', {}, true, true],
  ['nothing is known, after one without', {}, false, false],
])('tabs when %s', (_, change, wereShown, areShown) => {
  expect(resolveTabsShown(wereShown, { ...searching, ...change })).toBe(areShown);
});
