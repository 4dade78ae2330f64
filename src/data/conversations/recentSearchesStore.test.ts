import { withRecentSearch } from './recentSearchesStore';

it.each([
  [['b'], '  a ', ['a', 'b']],
  [['b', 'Fizik'], 'fİZİK', ['fİZİK', 'b']],
  [['ILIK'], 'ilik', ['ilik', 'ILIK']],
  [['a'], '   ', ['a']],
  [['1', '2', '3', '4', '5'], '6', ['6', '1', '2', '3', '4']],
])('%j and "%s" give %j', (searches, text, expected) => {
  expect(withRecentSearch(searches, text)).toEqual(expected);
});
