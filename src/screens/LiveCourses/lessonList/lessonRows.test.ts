import type { LessonPage } from '@/data/liveCourses/useLessonPages';
import { flattenLessonPages } from './lessonRows';

const page = (fetchedAt: number): LessonPage => ({ results: [], next: null, count: 3, fetchedAt });

/** Two lessons a page, the first of which is named after the page. */
const toRows = ({ fetchedAt }: LessonPage) =>
  [fetchedAt, fetchedAt + 1].map((id) => ({
    id: String(id),
    title: `Page ${fetchedAt}`,
    state: 'completed' as const,
    tags: [],
  }));

test('a lesson that slid onto the next page stays where it was first seen', () => {
  const rows = flattenLessonPages([page(1), page(2)], toRows);
  expect(rows.map(({ id, title }) => `${id}: ${title}`)).toEqual([
    '1: Page 1',
    '2: Page 1',
    '3: Page 2',
  ]);
});
