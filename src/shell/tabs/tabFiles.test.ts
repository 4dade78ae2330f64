import { readdirSync } from 'node:fs';
import { TAB_REGISTRY } from '@/components/navigation/tabRegistry';

const TABS = 'src/app/(app)/(tabs)';
/** Opened over the tabs from there. */
const NOT_UNDER_MORE = ['settings/webview.tsx'];

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) =>
    file.endsWith('.tsx'),
  );
const files = filesIn(TABS);

test.each(Object.keys(TAB_REGISTRY))('the tab %s has its screens, under More too', (tab) => {
  expect(files).toEqual(expect.arrayContaining([`${tab}/_layout.tsx`, `${tab}/index.tsx`]));
  const inner = files.filter(
    (file) =>
      file.startsWith(`${tab}/`) &&
      !/^[^/]+\/(_layout|index)\.tsx$/.test(file) &&
      !NOT_UNDER_MORE.includes(file),
  );
  expect(files).toEqual(expect.arrayContaining(inner.map((file) => `more/${file}`)));
});
