import type { AnalysisCourse, AnalysisSection } from './analysisModel';
import type { QuestionResult } from './questionResult';

export const VIEWS = ['topics', 'questions'] as const;
export type AnalysisViewName = (typeof VIEWS)[number];
export const DEFAULT_VIEW: AnalysisViewName = 'topics';

export type QuestionResultRow =
  | { type: 'heading'; key: string; sectionId: string; label: string }
  | { type: 'question'; key: string; question: QuestionResult; first: boolean };

export type AnalysisRow =
  { type: 'course'; key: string; course: AnalysisCourse } | QuestionResultRow;

type QuestionResultGroup = Pick<AnalysisCourse, 'id' | 'label' | 'questions'>;

/** Every group's heading, and its questions below. */
const toQuestionResultRows = (groups: readonly QuestionResultGroup[]): QuestionResultRow[] =>
  groups.flatMap(({ id, label, questions }) => [
    { type: 'heading' as const, key: `heading:${id}`, sectionId: id, label },
    ...questions.map((question, index) => ({
      type: 'question' as const,
      key: `${id}:${question.id}`,
      question,
      first: index === 0,
    })),
  ]);

export const questionResultHeadingIndices = (rows: readonly AnalysisRow[]): number[] =>
  rows.flatMap(({ type }, index) => (type === 'heading' ? [index] : []));

export const rowKey = ({ key }: AnalysisRow): string => key;
export const rowType = ({ type }: AnalysisRow): AnalysisRow['type'] => type;

export function toAnalysisRows(
  view: AnalysisViewName,
  courses: readonly AnalysisCourse[],
): AnalysisRow[] {
  if (view === 'questions') {
    return toQuestionResultRows(courses.filter(({ questions }) => questions.length > 0));
  }
  return courses.map((course) => ({ type: 'course', key: `course:${course.id}`, course }));
}

const questionsOf = (section: AnalysisSection): QuestionResult[] =>
  section.courses.flatMap(({ questions }) => questions);

export const findQuestion = (
  sections: readonly AnalysisSection[],
  id: string | undefined,
): QuestionResult | undefined =>
  id === undefined ? undefined : sections.flatMap(questionsOf).find((known) => known.id === id);

/** The questions with a picture among which the student moves from the one that is open. */
export function lightboxQuestionsOf(
  sections: readonly AnalysisSection[],
  current: AnalysisSection | undefined,
  openId: string,
): QuestionResult[] {
  const holdsOpen = (section: AnalysisSection) =>
    questionsOf(section).some(({ id }) => id === openId);
  const section = current && holdsOpen(current) ? current : sections.find(holdsOpen);
  return section ? questionsOf(section).filter(({ imageUrls }) => imageUrls.length > 0) : [];
}
