import { liveCourseLesson } from '@/data/liveCourses/liveCourseRecords';
import { translateIn } from '@/localization';
import { readAs } from '@/utils/shape';
import { classifyLessonDetail } from '../model/lessonState';
import { toLessonDetailView } from './lessonDetailView';

const view = (fields: object) => {
  const lesson = readAs(liveCourseLesson, {
    id: 7,
    name: 'Limit',
    start_time: '2025-03-04T18:00:00+03:00',
    end_time: '2025-03-04T19:00:00+03:00',
    ...fields,
  });
  const now = Date.parse('2025-03-04T18:30:00+03:00');
  return toLessonDetailView(lesson, classifyLessonDetail(lesson, now), translateIn('en_uk'));
};

test('what is missing or makes no sense costs nothing else', () => {
  expect(
    view({ materials: [{ id: 'x' }], tutor: 5, recording: {}, description: '' }),
  ).toMatchObject({
    title: 'Limit',
    state: 'live',
    timeLabel: 'Tuesday 4 March · 18:00 – 19:00',
    intro: undefined,
    materials: [],
  });
});

test.each([
  [{ course: { name: 'Fizik' }, type: 'Fizik ', programs: [{ title: 'Kamp' }] }, ['Fizik', 'Kamp']],
  [{ course: { name: null }, module: { name: 'Optik' }, type: 'Tekrar' }, ['Optik', 'Tekrar']],
  [{ course: { name: '' }, module: { name: 'Optik' } }, []],
])('tags are told once: %j', (fields, tags) => {
  expect(view(fields).tags).toEqual(tags);
});

test('a recording tells when the lesson was taught, and stands in for its cover', () => {
  const recording = { video: 'a.mp4', thumbnail: 'a.jpg', duration: 59 };
  expect(view({ recording })).toMatchObject({
    state: 'completed',
    videoUrl: 'a.mp4',
    posterUrl: 'a.jpg',
    durationLabel: '0:59',
    timeLabel: 'Taught on 4 March 2025',
  });
});
