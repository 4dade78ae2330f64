import { mockTestAnalysis, mockTestQuestionResults } from '@/data/examClub/types';
import { readAs } from '@/utils/shape';
import { toAnalysis } from './analysisModel';
import { lightboxQuestionsOf, questionResultHeadingIndices, toAnalysisRows } from './analysisRows';
import { toQuestion } from './questionResult';

const question = (order: number, course: string, fields = {}) => ({
  order,
  number: order,
  course,
  image_url: `q${order}.png`,
  ...fields,
});
const resultsOf = (...sections: object[]) =>
  readAs(mockTestQuestionResults, { state: 'ready', sections });
const analysisOf = (...sections: object[]) =>
  readAs(mockTestAnalysis, { state: 'ready', sections });

const merge = (analysis: object[] | undefined, questions: object[]) =>
  toAnalysis(
    {
      title: '',
      analysis: analysis && analysisOf(...analysis),
      questionResults: resultsOf(...questions),
    },
    'en_us',
  ).sections;

test('questions stand in the courses that they belong to, the others behind', () => {
  const [section] = merge(
    [{ id: 1, order: 1, name: 'Verbal', courses: [{ id: 5, name: 'Turkish', gained: 3 }] }],
    [
      {
        id: 1,
        order: 1,
        questions: [question(12, 'Logic'), question(7, 'Turkish'), question(3, 'Turkish')],
      },
    ],
  );
  const shown = section?.courses.map(({ id, gained, questions }) => [
    id,
    gained,
    questions.map((each) => each.id),
  ]);
  expect(shown).toEqual([
    ['5', '3.00', ['3', '7']],
    ['unlisted:1:Logic', undefined, ['12']],
  ]);
});

test.each([
  [
    'by their ids, whatever their order',
    [7],
    [
      [7, 2],
      [9, 1],
    ],
    ['7 of 7', '9 of 9'],
  ],
  [
    'by their order where the ids differ',
    [7],
    [
      [8, 2],
      [9, 1],
    ],
    ['7 of 9', '8 of 8'],
  ],
  [
    'not at all before the analysis is ready',
    undefined,
    [
      [8, 2],
      [9, 1],
    ],
    ['9 of 9', '8 of 8'],
  ],
])('sections are matched %s', (_case, analysed, asked, expected) => {
  const sections = merge(
    analysed?.map((id) => ({ id, order: 1 })),
    asked.map(([id = 0, order = 0]) => ({ id, order, questions: [question(id, 'Any')] })),
  );
  expect(sections.map(({ id, courses }) => `${id} of ${courses[0]?.questions[0]?.id}`)).toEqual(
    expected,
  );
});

test.each([
  ['https://cdn/a.PNG?sig=1.mp4', { imageUrls: ['q1.png', 'https://cdn/a.PNG?sig=1.mp4'] }],
  ['https://cdn/a.mp4', { imageUrls: ['q1.png'], videoUrl: 'https://cdn/a.mp4' }],
  ['https://cdn/stream', { imageUrls: ['q1.png'], videoUrl: 'https://cdn/stream' }],
  ['', { imageUrls: ['q1.png'], videoUrl: undefined }],
])('the solution %p is shown as what it is', (answer_media_url, expected) => {
  const [section] = resultsOf({ questions: [question(1, 'Any', { answer_media_url })] }).sections;
  expect(section?.questions.map(toQuestion)).toMatchObject([expected]);
});

test('the list has a heading for every course with questions, the lightbox only pictures', () => {
  const sections = merge(
    [{ id: 1, courses: [{ id: 4, name: 'None' }] }],
    [
      {
        id: 1,
        questions: [question(1, 'A'), question(2, 'A', { image_url: '' }), question(3, 'B')],
      },
    ],
  );
  const rows = toAnalysisRows('questions', sections[0]?.courses ?? []);
  expect(questionResultHeadingIndices(rows)).toEqual([0, 3]);
  expect(toAnalysisRows('topics', sections[0]?.courses ?? [])).toHaveLength(3);
  expect(lightboxQuestionsOf(sections, undefined, '3').map(({ id }) => id)).toEqual(['1', '3']);
});
