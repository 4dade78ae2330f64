import { fallback, type InferOutput, literal, union } from 'valibot';
import {
  flag,
  flagOr,
  idNumber,
  inner,
  listOf,
  numberOr,
  numberOrNull,
  requiredNumber,
  requiredText,
  shape,
  textOr,
  textOrNull,
  wholeNumberOr,
  wordOf,
} from '@/utils/shape';

/** A learning path of the student. */
export const learningSource = shape({ id: requiredNumber(), name: textOr('') });
export type LearningSource = InferOutput<typeof learningSource>;

/** What is shown as a card, with what there is in it. */
const cardFields = {
  id: requiredNumber(),
  description: textOrNull,
  logo: textOrNull,
  number_of_videos: numberOr(0),
  number_of_questions: numberOr(0),
};

/** A course of a learning path. */
export const learningPath = shape({
  ...cardFields,
  title: textOrNull,
  number_of_modules: numberOr(0),
});
export type LearningPath = InferOutput<typeof learningPath>;

export const learningModule = shape({
  ...cardFields,
  name: textOrNull,
  number_of_sections: numberOr(0),
});
export type LearningModule = InferOutput<typeof learningModule>;

/** A concept of a module. */
export const learningSection = shape({
  id: requiredNumber(),
  name: textOr(''),
  description: textOrNull,
  /** Percent, as every progress of these records. */
  progress: numberOr(0),
});
export type LearningSection = InferOutput<typeof learningSection>;

export const testStats = shape({
  correct: requiredNumber(),
  incorrect: requiredNumber(),
  unanswered: requiredNumber(),
  success_rate: requiredNumber(),
});
export type TestStats = InferOutput<typeof testStats>;

/** A question with the student's stored answer. Choices count from 1. */
const storedTestQuestion = shape({
  id: requiredNumber(),
  question_image: textOrNull,
  choices_number: wholeNumberOr(5, 1, 5),
  /** Null when the server keeps it to itself. */
  correct_choice: numberOrNull,
  selected_choice: numberOrNull,
  /** It has a stored answer, which may be blank. */
  is_seen: flagOr(false),
  /** The subject's id. */
  course: numberOrNull,
});
export type StoredTestQuestion = InferOutput<typeof storedTestQuestion> & {
  /** Set by the app alone: nobody knows yet whether the server has this answer. */
  unconfirmed?: boolean;
};

const videoInstance = shape({
  id: requiredNumber(),
  video: textOrNull,
  thumbnail: textOrNull,
  /** Seconds, with fractions. */
  duration: numberOr(0),
  progress: numberOr(0),
  is_completed: flagOr(false),
  has_written_lesson: flagOr(false),
});
export type VideoInstance = InferOutput<typeof videoInstance>;

const testInstance = shape({
  id: requiredNumber(),
  questions: listOf(storedTestQuestion),
  progress: numberOr(0),
  finished_at: textOrNull,
  result: inner(testStats),
});
export type TestInstance = Omit<InferOutput<typeof testInstance>, 'questions'> & {
  questions: StoredTestQuestion[];
};

const componentFields = {
  id: requiredNumber(),
  title: textOr(''),
  section_id: idNumber,
};

/** A content item of a concept: a video lesson, a practice test, or what this app can't open. */
export const learningComponent = union([
  shape({ ...componentFields, instance_type: literal('video'), instance: videoInstance }),
  shape({ ...componentFields, instance_type: literal('test'), instance: testInstance }),
  shape({ ...componentFields, instance_type: fallback(literal('unknown'), 'unknown') }),
]);
type ComponentFields = { id: number; title: string; section_id: number };
export type VideoComponent = ComponentFields & { instance_type: 'video'; instance: VideoInstance };
export type TestComponent = ComponentFields & { instance_type: 'test'; instance: TestInstance };
export type LearningComponent =
  VideoComponent | TestComponent | (ComponentFields & { instance_type: 'unknown' });

/** An assessment test of a module. */
export const moduleAssessment = shape({
  id: requiredNumber(),
  name: textOr(''),
  question_count: numberOr(0),
  questions: listOf(storedTestQuestion),
  finished_at: textOrNull,
  result: inner(testStats),
  state: wordOf('completed', 'in_progress', 'not_started'),
  answered_count: numberOr(0),
  remaining_count: numberOr(0),
});
export type ModuleAssessment = Omit<InferOutput<typeof moduleAssessment>, 'questions'> & {
  questions: StoredTestQuestion[];
};

const evaluationCounts = {
  correct: numberOr(0),
  incorrect: numberOr(0),
  unanswered: numberOr(0),
  success_rate: numberOr(0),
};

/** How the student did in a module's finished assessments. */
export const moduleEvaluation = shape({
  has_completed_tests: flagOr(false),
  totals: inner(shape({ questions: numberOr(0), ...evaluationCounts })),
  last_completed_at: textOrNull,
  tests_completed: numberOr(0),
  tests_total: numberOr(0),
  concepts: listOf(shape({ id: requiredNumber(), name: textOr(''), ...evaluationCounts })),
});
export type ModuleEvaluation = InferOutput<typeof moduleEvaluation>;

const questionPublisher = shape({
  name: textOr(''),
  logo: textOrNull,
  is_sponsored: flagOr(false),
  destination_url: textOrNull,
});
export type QuestionPublisher = InferOutput<typeof questionPublisher>;

export const extendedQuestion = shape({
  id: requiredNumber(),
  answer_media: textOrNull,
  publisher: inner(questionPublisher),
});
export type ExtendedQuestionFacts = {
  /** The solution's video. */
  answerMedia: string | null;
  publisher: QuestionPublisher | null;
};

/** What the server says to a choice. */
export const testAnswerWrite = (questionId: number, choice: number | null) =>
  shape({
    question_id: numberOr(questionId),
    selected_choice: choice === null ? numberOrNull : numberOr(choice),
    is_correct: flag,
    correct_choice: numberOrNull,
    progress: numberOr(0),
  });
export type TestAnswerWrite = {
  question_id: number;
  selected_choice: number | null;
  is_correct: boolean;
  correct_choice: number | null;
  progress: number;
};

export const testCompletion = shape({ finished_at: requiredText(), stats: testStats });
export type TestCompletion = InferOutput<typeof testCompletion>;
