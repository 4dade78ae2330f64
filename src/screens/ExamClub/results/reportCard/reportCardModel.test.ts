import { type MockTestResult, mockTestResult } from '@/data/examClub/types';
import { translateIn } from '@/localization';
import { readAs } from '@/utils/shape';
import { cancelledFootnote, flattenCourses, toReportCard } from './reportCardModel';

const t = translateIn('en_us');
const card = (record: object) =>
  toReportCard(readAs(mockTestResult, { state: 'ready', name: 'TYT', ...record }), t, 'en_us');
const counts = { correct: 10, incorrect: 5, unanswered: 5, net: 8.75 };

test('figures stand beside those of the mock test before', () => {
  const { scoreTypes } = card({
    score_types: [
      { id: 9, order: 3, name: 'Third', participants: 1 },
      {
        id: 7,
        order: 1,
        name: 'First',
        rank: 1234,
        rank_comparison: { previous: 1246, direction: 'up', delta: -12 },
        participants: 1500,
        percentile: 87.26,
        percentile_comparison: { previous: 85, direction: 'up', delta: 2.26 },
        score: null,
        score_comparison: { previous: null, direction: 'up', delta: 2 },
      },
      {
        id: 8,
        order: 2,
        name: 'Second',
        score: 400,
        score_comparison: { previous: 390, direction: 'UP', delta: 10 },
      },
    ],
  });
  expect(scoreTypes).toMatchObject([
    {
      selectionLabel: 'First',
      rank: '1,234',
      rankComparison: { previous: '1,246', trend: { direction: 'up', value: '12' } },
      rankCaption: '1,500 students took it',
      percentile: '87.3%',
      percentileComparison: { previous: '85.0%', trend: { direction: 'up', value: '+2.3' } },
    },
    { selectionLabel: 'Second', scoreComparison: { previous: '390.00' } },
    { selectionLabel: 'Third', rankCaption: '1 student took it' },
  ]);
  expect(scoreTypes[0]).toMatchObject({ score: undefined, scoreComparison: undefined });
  expect(scoreTypes[1]?.scoreComparison?.trend).toBeUndefined();
});

test.each(['is_subject_test', 'scoring_held'])('with %s there is the net alone', (flag) => {
  const { net, scoreTypes } = card({ net: 37.5, [flag]: true, score_types: [{ id: 1 }] });
  expect([net, scoreTypes]).toEqual(['37.50', []]);
});

test('a section without courses is a row of its own', () => {
  const { courses, netCaption } = card({
    sections: [
      { id: 2, order: 2, name: 'Sciences', ...counts },
      {
        id: 1,
        order: 1,
        name: 'Verbal',
        ...counts,
        courses: [
          { id: 5, name: 'Turkish', ...counts },
          { id: 6, name: 'History', ...counts, net: null },
        ],
      },
    ],
  });
  const rows = flattenCourses(courses).map(({ id, label, net }) => [id, label, net]);
  expect(rows).toEqual([
    ['course:1:5', 'Turkish', '8.75'],
    ['course:1:6', 'History', undefined],
    ['section:2', 'Sciences', '8.75'],
  ]);
  expect(netCaption).toBe('40 questions');
});

test('cancelled questions are named with their section where there are several', () => {
  const footnote = (sections: number) => {
    const record = {
      sections: Array.from({ length: sections }, (_, id) => ({ id })),
      cancelled_questions: [
        { order: 57, number: 17, section: ' ' },
        { order: 3, number: 3, section: 'Türkçe ' },
      ],
    };
    return cancelledFootnote(readAs(mockTestResult, record) as MockTestResult, t);
  };
  expect([footnote(2), footnote(1)]).toEqual([
    expect.stringMatching(/^Türkçe 3, 17 — This question/),
    expect.stringMatching(/^3, 17 — This question/),
  ]);
});
