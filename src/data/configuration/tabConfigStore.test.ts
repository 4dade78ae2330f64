import { appStorage } from '@/utils/storage';
import { useTabConfigStore } from './tabConfigStore';

const store = useTabConfigStore.getState;
const inbox = [{ name: 'inbox' }];
const tasks = [{ name: 'tasks', label_key: 'tabs.tasks' }];

beforeEach(() => store().reset());

it('keeps the list on screen until it is applied', () => {
  store().setTabs(inbox);
  expect(store().applied).toBe(inbox);
  store().setTabs(tasks);
  expect(store()).toMatchObject({ tabs: tasks, applied: inbox });
  store().applyTabs(tasks);
  expect(store().applied).toBe(tasks);
});

it('fixes the fallback when the bar is shown before a list has come', () => {
  store().commitShell(inbox);
  store().setTabs(tasks);
  expect(store()).toMatchObject({ shellMounted: true, tabs: tasks, applied: inbox });
});

it('notifies nobody of what is the same', () => {
  store().setTabs(tasks);
  store().commitShell(inbox);
  store().recordLearningPaths(true);
  store().applyLearningPaths(true);
  const listener = jest.fn();
  const stop = useTabConfigStore.subscribe(listener);
  store().setTabs([{ ...tasks[0] } as (typeof tasks)[0]]);
  store().applyTabs(structuredClone(tasks));
  store().commitShell(inbox);
  store().recordLearningPaths(true);
  store().applyLearningPaths(true);
  stop();
  expect(listener).not.toHaveBeenCalled();
});

it.each([
  {
    what: "last session's list",
    stored: { tabs: tasks, hasLearningPaths: false },
    version: 2,
    restored: { applied: tasks, appliedHasLearningPaths: false, shellMounted: false },
  },
  {
    what: 'an older record',
    stored: { tabs: tasks, applied: inbox, shellMounted: true },
    version: 1,
    restored: { applied: tasks, appliedHasLearningPaths: null, shellMounted: false },
  },
  {
    what: 'a damaged record',
    stored: { tabs: [{ name: 3 }], hasLearningPaths: 'yes' },
    version: 2,
    restored: { tabs: null, applied: null, hasLearningPaths: null },
  },
])('starts with $what', async ({ stored, version, restored }) => {
  appStorage.setItem('tab-config-storage', JSON.stringify({ state: stored, version }));
  await useTabConfigStore.persist.rehydrate();
  expect(store()).toMatchObject(restored);
});
