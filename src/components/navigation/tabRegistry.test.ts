import { parseTabConfig } from '@/data/configuration/tabConfigStore';
import { translateIn } from '@/localization';
import { resolveApplied, resolveTabs, splitNativeTabs } from './tabRegistry';

const t = translateIn('en_us');
const named = (...names: string[]) => names.map((name) => ({ name }));

it.each([
  { what: 'an empty list', value: [] },
  { what: 'no list', value: { name: 'inbox' } },
  { what: 'an empty name', value: [...named('inbox'), { name: '' }] },
  { what: 'a label key that is a number', value: [{ name: 'inbox', label_key: 3 }] },
  { what: 'an empty entry', value: [null] },
])('refuses $what as a whole', ({ value }) => {
  expect(parseTabConfig(value)).toBeNull();
});

it('leaves out what it does not know, repeats and the overflow tab', () => {
  const entries = named('more', 'toString', 'tasks', 'homework', 'tasks', 'inbox');
  expect(resolveTabs(entries, 'en_us', t).map((tab) => tab.name)).toEqual(['tasks', 'inbox']);
});

it("takes the server's label where there is one", () => {
  const entries = [
    { name: 'settings', label_key: 'tabs.progress' },
    { name: 'inbox', label_key: 'tabs.noSuchLabel' },
    { name: 'coach', label_key: '' },
  ];
  expect(resolveTabs(entries, 'en_us', t).map((tab) => tab.label)).toEqual([
    'Progress',
    'Inbox',
    'Coaching',
  ]);
});

it('shows the default tabs rather than none', () => {
  const names = (...tabs: string[]) =>
    resolveApplied(named(...tabs), false, 'en_us', t).map((tab) => tab.name);
  expect(names('homework')).toEqual(['inbox', 'calendar', 'tasks', 'settings']);
  expect(names('courses')).toEqual(['inbox', 'calendar', 'tasks', 'settings']);
  expect(names('courses', 'coach')).toEqual(['coach']);
});

it.each([
  { tabs: 'abcde', pinned: 'abcde', overflow: '' },
  { tabs: 'abcdef', pinned: 'abcd', overflow: 'ef' },
])('splits $tabs', ({ tabs, pinned, overflow }) => {
  expect(splitNativeTabs([...tabs])).toEqual({ pinned: [...pinned], overflow: [...overflow] });
});
