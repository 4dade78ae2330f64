import { TestIDs } from './testIds';

type Leaf = { path: string; value: unknown };

const leavesOf = (group: object, path: string[] = []): Leaf[] =>
  Object.entries(group).flatMap(([key, value]) =>
    typeof value === 'object'
      ? leavesOf(value, [...path, key])
      : { path: [...path, key].join('.'), value },
  );

test('every identifier is its own path, and a row adds the key of its item', () => {
  const leaves = leavesOf(TestIDs);
  const rows = leaves.filter(({ value }) => typeof value === 'function');

  expect(leaves.filter(({ path, value }) => value !== path)).toEqual(rows);
  expect(TestIDs.chat.nativeTimeline.row(0)).toBe('chat.nativeTimeline.row.0');
  expect(TestIDs.liveCourses.home.emptyRail('upcoming')).toBe(
    'liveCourses.home.emptyRail.upcoming',
  );
});
