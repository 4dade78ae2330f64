import { readdirSync } from 'node:fs';
import { TAB_REGISTRY, type TabName } from '@/components/navigation/tabRegistry';
import { OVERFLOW_SCREENS } from './overflowScreens';

jest.mock('@/components/navigation/featureScreens', () => ({
  featureScreens: () => ({ screen: (name: string) => name }),
}));

const TABS = 'src/app/(app)/(tabs)';
/** Opened over the tabs from there. */
const NOT_UNDER_MORE = ['settings/webview.tsx'];

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) =>
    file.endsWith('.tsx'),
  );
const files = filesIn(TABS);
const tabs = Object.keys(TAB_REGISTRY) as TabName[];

test.each(tabs)('the tab %s has its screens, under More too', (tab) => {
  expect(files).toEqual(expect.arrayContaining([`${tab}/_layout.tsx`, `${tab}/index.tsx`]));
  const inner = files.filter(
    (file) =>
      file.startsWith(`${tab}/`) &&
      !/^[^/]+\/(_layout|index)\.tsx$/.test(file) &&
      !NOT_UNDER_MORE.includes(file),
  );
  expect(files).toEqual(expect.arrayContaining(inner.map((file) => `more/${file}`)));
});

test.each(tabs)('the tab %s shows the same screen under More', (tab) => {
  const { default: ownRoot } = require(`@/app/(app)/(tabs)/${tab}/index`);
  // Only the inbox of its own tab has two columns on a wide window.
  expect(OVERFLOW_SCREENS[tab]).toBe(tab === 'inbox' ? 'HomeScreen' : ownRoot);
});
