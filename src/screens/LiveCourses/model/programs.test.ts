import type { LiveProgram } from '@/data/liveCourses/liveCourseRecords';
import { translateIn } from '@/localization';
import { classifyPrograms, homeSections, toProgramDetailData } from './programs';

const program = (id: number, start_date: string, end_date: string): LiveProgram => ({
  id,
  title: `Program ${id}`,
  icon: null,
  start_date,
  end_date,
  number_of_weeks: 1,
  total_duration: 9.75,
  goal: 'Bir.\n  \n\nİki.\n',
  focus: [],
});

test('a programme counts as active on its first and on its last day', () => {
  const today = '2025-03-04';
  const classified = classifyPrograms(
    [
      program(1, '2025-03-04', '2025-04-01'),
      program(2, '2025-02-01', '2025-03-04'),
      program(3, '2025-03-05', '2025-04-01'),
      program(4, '2025-02-01', '2025-03-03'),
      ...[5, 6].map((id) => program(id, '2025-03-01', '2025-03-09')),
    ],
    today,
  );
  const sections = homeSections(classified, translateIn('tr_tr')).map((section) => ({
    ...section,
    programs: section.programs.map(({ id }) => id),
  }));
  expect(sections).toEqual([
    { lifecycle: 'active', programs: ['1', '2', '5'], hasMore: true },
    { lifecycle: 'upcoming', programs: ['3'], hasMore: false },
    { lifecycle: 'completed', programs: ['4'], hasMore: false },
  ]);
});

test('a programme tells its purpose in paragraphs and its length in words', () => {
  const t = translateIn('en_us');
  expect(toProgramDetailData(program(1, '2025-03-04', '2025-03-09'), t)).toMatchObject({
    purpose: ['Bir.', 'İki.'],
    facts: {
      days: 'Tuesday, March 4 - Sunday, March 9',
      weeks: '1 week',
      hours: '9.75 hours live',
    },
  });
});
