import {
  answerStep,
  type ConfirmationAnswers,
  confirmedProfile,
  nextAfter,
  optionsFor,
  preselectionFor,
} from './confirmation';
import { type EducationTemplate, NO_TEMPLATE, nextOnboardingStep } from './template';

const named = <More extends object>(id: number, more?: More) => ({ id, name: `${id}`, ...more });
const withTracks = named(31, { tracks: [named(41), named(42)] });
const plain = named(32);

const template: EducationTemplate = {
  id: 1,
  levels: [
    named(1, { grades: [named(11), named(12)], exams: [withTracks, plain] }),
    named(2, { grades: [named(12, { exams: [plain] }), named(13, { exams: [] })] }),
    named(3, { grades: [named(14, { exams: [plain] })], exams: [] }),
    named(4, { exams: [withTracks] }),
    named(5),
  ],
};
const [school, ownExams, noExams, examsOnly, neither] = template.levels;

test.each([
  ['grades and exams', [school], 'grade'],
  ['a grade chosen', [school, named(11)], 'exam'],
  ['an exam with tracks', [school, named(11), withTracks], 'track'],
  ['an exam without tracks', [school, named(11), plain], 'success'],
  ['a grade with exams of its own', [ownExams, ownExams?.grades?.[0]], 'exam'],
  ['a grade without any', [ownExams, ownExams?.grades?.[1]], 'success'],
  ['an empty list of the level wins over the grade', [noExams, noExams?.grades?.[0]], 'success'],
  ['exams only', [examsOnly], 'exam'],
  ['neither', [neither], 'success'],
] as const)('what a newcomer is asked next: %s', (_, picks, next) => {
  expect(nextOnboardingStep(...picks)).toBe(next);
});

test('a changed answer drops the later ones that no longer fit', () => {
  const all = { levelId: 1, gradeId: 12, examId: 31, trackId: 41 };
  const answer = (levelId: number) => answerStep(template, all, 'level', levelId);
  expect(answer(1)).toEqual(all);
  expect(answer(2)).toEqual({ levelId: 2, gradeId: 12 });
  expect(answer(4)).toEqual({ levelId: 4, examId: 31, trackId: 41 });
  expect(answer(5)).toEqual({ levelId: 5 });
  expect(answerStep(template, all, 'exam', 32)).toEqual({ levelId: 1, gradeId: 12, examId: 32 });
});

test.each<[string, ConfirmationAnswers, ReturnType<typeof confirmedProfile>]>([
  ['nothing chosen', {}, null],
  ['an open grade', { levelId: 1 }, null],
  ['an open track', { levelId: 4, examId: 31 }, null],
  ['no further choice', { levelId: 5 }, { levelId: 5, gradeId: null, examId: null, trackId: null }],
  [
    'all',
    { levelId: 4, examId: 31, trackId: 42 },
    { levelId: 4, gradeId: null, examId: 31, trackId: 42 },
  ],
])('the profile is whole once every step has its answer: %s', (_, answers, profile) => {
  expect(confirmedProfile(template, answers)).toEqual(profile);
});

test('steps without a choice are skipped', () => {
  expect(nextAfter(template, 'intro', {})).toBe('level');
  expect(nextAfter(template, 'level', { levelId: 4 })).toBe('exam');
  expect(nextAfter(template, 'level', { levelId: 5 })).toBe('loader');
  expect(nextAfter(NO_TEMPLATE, 'intro', {})).toBe('loader');
  expect(optionsFor(template, 'track', { levelId: 1, examId: 32 })).toEqual([]);
});

test('a step begins with the answer given, then with what is on record, if still offered', () => {
  const recorded = { levelId: 1, gradeId: 11, examId: 99, trackId: null };
  const preselected = (answers: ConfirmationAnswers, step: 'grade' | 'exam' | 'track') =>
    preselectionFor(template, step, answers, recorded);
  expect(preselected({ levelId: 1 }, 'grade')).toBe(11);
  expect(preselected({ levelId: 1, gradeId: 12 }, 'grade')).toBe(12);
  expect(preselected({ levelId: 2 }, 'grade')).toBeUndefined();
  expect(preselected({ levelId: 1, gradeId: 11 }, 'exam')).toBeUndefined();
  expect(preselected({ levelId: 1, examId: 31 }, 'track')).toBeUndefined();
});
