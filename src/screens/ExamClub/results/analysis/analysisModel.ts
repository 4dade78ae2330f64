import { byOrder } from '@/data/examClub/byOrder';
import type { MockTestAnalysis, MockTestQuestionResults } from '@/data/examClub/types';
import type { LocaleId } from '@/localization';
import { formatNet } from '../../format';
import { type QuestionRecord, type QuestionResult, toQuestion } from './questionResult';

/** What was gained and lost in net. */
type NetChange = { gained?: string; lost?: string };

export type AnalysisTopic = NetChange & {
  id: string;
  label: string;
  /** No other has cost as much. */
  costly: boolean;
};

export type AnalysisCourse = NetChange & {
  id: string;
  label: string;
  topics: AnalysisTopic[];
  questions: QuestionResult[];
};

export type AnalysisSection = { id: string; label: string; courses: AnalysisCourse[] };
export type AnalysisData = { title: string; sections: AnalysisSection[] };

type CourseRecord = MockTestAnalysis['sections'][number]['courses'][number];

function toCourses(
  sectionId: string,
  courses: readonly CourseRecord[],
  questions: readonly QuestionRecord[],
  locale: LocaleId,
): AnalysisCourse[] {
  const questionsOf = new Map<string, QuestionResult[]>();
  for (const question of byOrder(questions)) {
    const known = questionsOf.get(question.course);
    if (known) known.push(toQuestion(question));
    else questionsOf.set(question.course, [toQuestion(question)]);
  }
  const netOf = ({ gained, lost }: Pick<CourseRecord, 'gained' | 'lost'>): NetChange => ({
    gained: formatNet(gained, locale),
    lost: formatNet(lost, locale),
  });

  const listed = courses.map((course) => ({
    id: course.id,
    label: course.name,
    ...netOf(course),
    topics: course.topics.map((topic) => ({
      id: topic.id,
      label: topic.name,
      ...netOf(topic),
      costly: topic.costly,
    })),
    questions: questionsOf.get(course.name) ?? [],
  }));
  for (const { name } of courses) questionsOf.delete(name);
  const unlisted = [...questionsOf].map(([name, group]) => ({
    id: `unlisted:${sectionId}:${name}`,
    label: name,
    topics: [],
    questions: group,
  }));
  return [...listed, ...unlisted];
}

interface AnalysisRecords {
  title: string;
  /** Both only once they are ready. */
  analysis?: MockTestAnalysis;
  questionResults?: MockTestQuestionResults;
}

/**
 * Puts the questions into the sections and courses of the analysis. Sections belong together by
 * their id or else by their place; questions that the analysis knows nothing of come last.
 */
export function toAnalysis(
  { title, analysis, questionResults }: AnalysisRecords,
  locale: LocaleId,
): AnalysisData {
  const questionSections = byOrder(questionResults?.sections ?? []);
  const unclaimed = new Set(questionSections);

  const analysed = byOrder(analysis?.sections ?? []).map(({ id, order, name, courses }) => {
    const match =
      questionSections.find((section) => section.id === id) ??
      questionSections.find((section) => unclaimed.has(section) && section.order === order);
    if (match) unclaimed.delete(match);
    return { id, label: name, courses: toCourses(id, courses, match?.questions ?? [], locale) };
  });
  const others = [...unclaimed].map(({ id, name, questions }) => ({
    id,
    label: name,
    courses: toCourses(id, [], questions, locale),
  }));
  return { title, sections: [...analysed, ...others] };
}
