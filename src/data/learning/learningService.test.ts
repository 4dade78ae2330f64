import { json, startFakeServer } from '@/api/testing/fakeServer';
import {
  fetchConceptItems,
  fetchLearningSources,
  fetchWrittenLesson,
  recordTestAnswer,
} from './learningService';

const BASE = '/learning/api/v2/learner';
let server: ReturnType<typeof startFakeServer>;
beforeEach(() => {
  server = startFakeServer();
});
const answer = (path: string, body: unknown, status = 200) =>
  server.on(`${BASE}/${path}/`, () => json(status, body));

test('paths come without the one that stands for all; what is no list is a failure', async () => {
  answer('sources', [{ id: 0, name: 'Tümü' }, { id: 11, name: null }, 'x']);
  expect(await fetchLearningSources()).toEqual([{ id: 11, name: '' }]);
  answer('sources', { results: [] });
  await expect(fetchLearningSources()).rejects.toThrow();
});

test('an item keeps its place in the concept, whatever is wrong with it', async () => {
  const video = { id: 5, duration: 60, progress: 'half' };
  answer('section/7/components', [
    { id: 1, section_id: 7, title: 'Limit', instance_type: 'video', instance: video },
    { id: 2, section_id: 7, title: 4, instance_type: 'video', instance: null },
    { id: 3, section_id: 7, title: 'Anket', instance_type: 'survey' },
    { title: 'without an id' },
  ]);
  expect(await fetchConceptItems(7)).toMatchObject([
    { id: 1, instance_type: 'video', instance: { duration: 60, progress: 0, video: null } },
    { id: 2, instance_type: 'unknown', title: '' },
    { id: 3, instance_type: 'unknown', title: 'Anket' },
  ]);
});

test('a video without a written lesson is no failure', async () => {
  answer('video/5/written-lesson', {}, 404);
  expect(await fetchWrittenLesson(5)).toBeNull();
  answer('video/5/written-lesson', {}, 500);
  await expect(fetchWrittenLesson(5)).rejects.toMatchObject({ status: 500 });
});

test('an answer that the server took counts, however little it says', async () => {
  answer('test/9/answer', { correct_choice: 3 });
  expect(await recordTestAnswer(9, 31, 3)).toMatchObject({
    question_id: 31,
    selected_choice: 3,
    is_correct: true,
  });
  expect(await recordTestAnswer(9, 31, null)).toMatchObject({ selected_choice: null });
});
