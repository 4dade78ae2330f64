import type { GenericSchema } from 'valibot';
import { is404 } from '@/api/ApiError';
import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import { numberOr, readAnswer, readAs, requiredListOf, shape, textOrNull } from '@/utils/shape';
import {
  type ExtendedQuestionFacts,
  extendedQuestion,
  type LearningComponent,
  learningComponent,
  learningModule,
  learningPath,
  learningSection,
  learningSource,
  moduleAssessment,
  moduleEvaluation,
  type TestAnswerWrite,
  testAnswerWrite,
  testCompletion,
} from './learningRecords';

export type * from './learningRecords';

export const LEARNING_QUERY_KEY_ROOT = 'learning';

const keyOf =
  (name: string) =>
  (id: number): readonly string[] => [LEARNING_QUERY_KEY_ROOT, name, String(id)];

export const learningKeys = {
  all: [LEARNING_QUERY_KEY_ROOT] as const,
  sources: () => [LEARNING_QUERY_KEY_ROOT, 'sources'] as const,
  pathCourses: keyOf('path-courses'),
  courseModules: keyOf('course-modules'),
  module: keyOf('module'),
  moduleConcepts: keyOf('module-concepts'),
  conceptItemsRoot: () => [LEARNING_QUERY_KEY_ROOT, 'concept-items'] as const,
  conceptItems: keyOf('concept-items'),
  contentItemRoot: () => [LEARNING_QUERY_KEY_ROOT, 'content-item'] as const,
  contentItem: keyOf('content-item'),
  testExtendedQuestions: keyOf('test-extended-questions'),
  writtenLesson: keyOf('written-lesson'),
  moduleAssessments: keyOf('module-assessments'),
  moduleEvaluation: keyOf('module-evaluation'),
};

const read = (path: string) => apiGet<unknown>(`${API_BASE_URL}/learning/api/v2/learner/${path}/`);
const write = (path: string, body: object) =>
  apiPost<unknown>(`${API_BASE_URL}/learning/api/v2/learner/${path}/`, body);

const readList = async <Schema extends GenericSchema>(path: string, schema: Schema) =>
  readAs(requiredListOf(schema), await read(path));

export async function fetchLearningSources() {
  const sources = await readList('sources', learningSource);
  return sources.filter(({ id }) => id !== 0);
}

export const fetchPathCourses = (pathId: number) =>
  readList(`source/${pathId}/paths`, learningPath);

export const fetchCourseModules = (courseId: number) =>
  readList(`path/${courseId}/modules`, learningModule);

export const fetchModule = async (moduleId: number) =>
  readAs(learningModule, await read(`module/${moduleId}`));

export const fetchModuleConcepts = (moduleId: number) =>
  readList(`module/${moduleId}/sections`, learningSection);

export const fetchConceptItems = (conceptId: number): Promise<LearningComponent[]> =>
  readList(`section/${conceptId}/components`, learningComponent);

export const fetchContentItem = async (itemId: number): Promise<LearningComponent> =>
  readAs(learningComponent, await read(`component/${itemId}`));

export const fetchModuleAssessments = (moduleId: number) =>
  readList(`module/${moduleId}/assessments`, moduleAssessment);

export const fetchModuleEvaluation = async (moduleId: number) =>
  readAs(moduleEvaluation, await read(`module/${moduleId}/assessments/evaluation`));

const writtenLesson = shape({ written_lesson: textOrNull });

/** The lesson's markdown, or null for a video without one. */
export async function fetchWrittenLesson(videoId: number): Promise<string | null> {
  try {
    return readAs(writtenLesson, await read(`video/${videoId}/written-lesson`)).written_lesson;
  } catch (error) {
    if (is404(error)) return null;
    throw error;
  }
}

/** Solutions and publishers by the id of their question. */
export async function fetchTestExtendedQuestions(
  testId: number,
): Promise<ReadonlyMap<number, ExtendedQuestionFacts>> {
  const questions = await readList(`test/${testId}/questions/extended`, extendedQuestion);
  return new Map(
    questions.map(({ id, answer_media, publisher }) => [
      id,
      { answerMedia: answer_media, publisher },
    ]),
  );
}

/** Resolves to the share that the server holds now: it never falls. */
export async function recordVideoProgress(
  videoId: number,
  progress: number,
): Promise<{ progress: number }> {
  const answer = await write(`video/${videoId}/progress`, { progress });
  return readAnswer(shape({ progress: numberOr(progress) }), answer);
}

export async function recordTestAnswer(
  testId: number,
  questionId: number,
  choice: number | null,
): Promise<TestAnswerWrite> {
  const answer = await write(`test/${testId}/answer`, { question_id: questionId, choice });
  const stored = readAnswer(testAnswerWrite(questionId, choice), answer);
  const { selected_choice, correct_choice } = stored;
  const isRight = selected_choice !== null && selected_choice === correct_choice;
  return { ...stored, is_correct: stored.is_correct ?? isRight };
}

export const completeTest = async (testId: number) =>
  readAs(testCompletion, await write(`test/${testId}/complete`, {}));
