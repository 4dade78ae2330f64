import type { LearningComponent } from '@/data/learning/learningService';
import { translateIn } from '@/localization';
import { toContentRow } from './contentRows';

const t = translateIn('en_us');

const question = { id: 1, is_seen: true, selected_choice: 2, correct_choice: 2 };
const item = (kind: 'video' | 'test', instance: object) =>
  ({ id: 7, title: ' ', section_id: 1, instance_type: kind, instance }) as LearningComponent;
const video = (progress: number, is_completed = false) =>
  item('video', { duration: 125, progress, is_completed });
const test10 = (progress: number, rest: object = {}) =>
  item('test', { questions: Array(10).fill(question), progress, finished_at: null, ...rest });

test.each<[string, LearningComponent, string, object]>([
  ['a video before its first second', video(0), '2:05', { state: 'idle' }],
  ['a begun video', video(40), '1:15 left', { state: 'partial', value: 50, max: 125 }],
  ['a video that the server has not closed yet', video(100), '0:00 left', { state: 'partial' }],
  ['a watched video', video(100, true), '2:05', { state: 'done' }],
  ['a test before its first answer', test10(0), '10 questions', { state: 'idle' }],
  ['a begun test', test10(33.3), '7 questions left', { state: 'partial', value: 3, max: 10 }],
  ['a test with nearly nothing left', test10(96), '0 questions left', { state: 'partial' }],
  ['an answered test without a result', test10(100), '10 correct, 0 wrong, 0 blank', {}],
  [
    'a finished test',
    test10(50, { finished_at: 'x', result: { correct: 4, incorrect: 1, unanswered: 5 } }),
    '4 correct, 1 wrong, 5 blank',
    { state: 'done' },
  ],
])('%s', (_, component, description, status) => {
  expect(toContentRow(component, t)).toMatchObject({ id: '7', description, status });
});

test('what this version of the app does not know is still a row', () => {
  const unknown: LearningComponent = { id: 7, title: 'x', section_id: 1, instance_type: 'unknown' };
  expect(toContentRow(unknown, t)).toMatchObject({ title: 'Video lesson', description: '' });
});
