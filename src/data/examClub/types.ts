import { type InferOutput, integer, maxValue, minValue, pipe } from 'valibot';
import {
  flagOr,
  idText,
  inner,
  listOf,
  numberOr,
  numberOrNull,
  numeric,
  requiredListOf,
  requiredNumber,
  shape,
  text,
  textOr,
  textOrNull,
  wordOf,
} from '@/utils/shape';

/** The printed answer sheet is photographed. */
export const OPTIC_CAMERA = 1;
/** The answers are entered on the screen. */
export const OPTIC_DIGITAL = 2;

const enabledOptics = listOf(shape({ value: requiredNumber() }));

/** The layout of a mock test's answer sheet. */
export const mockTestSheet = shape({
  sections: requiredListOf(
    shape({
      order: requiredNumber(),
      name: textOr(''),
      /** How many of the letters A to E its questions offer. */
      choices: numberOr(0),
      /** `order` names a question everywhere, `number` is printed beside it. */
      questions: listOf(shape({ order: requiredNumber(), number: requiredNumber() })),
    }),
  ),
  enabled_optics: enabledOptics,
  submitted: flagOr(false),
});
export type MockTestSheet = InferOutput<typeof mockTestSheet>;

const choice = pipe(requiredNumber(), integer(), minValue(1), maxValue(5));

/** What the server has read from a photographed answer sheet. */
export const opticalReadResponse = requiredListOf(
  shape({
    order: requiredNumber(),
    display_name: textOr(''),
    questions: listOf(
      shape({
        order: requiredNumber(),
        number: requiredNumber(),
        choices_number: numeric,
        /** Every choice that is marked: none for a blank, several for a question marked twice. */
        selected_choice: listOf(choice),
      }),
    ),
  }),
);
export type OpticalReadResponse = InferOutput<typeof opticalReadResponse>;

export type MockTestSubmitBody = {
  method: 'camera' | 'digital';
  /** One entry for every question; null for a blank. */
  answers: { order: number; selected_choice: number | null }[];
};

export const mockTestSubmitResponse = shape({ result: inner(shape({ state: textOr('') })) });
export type MockTestSubmitResponse = { result: { state: string } };

const comparison = inner(
  shape({
    previous: numberOrNull,
    direction: wordOf('up', 'down', 'neutral'),
    delta: numberOr(0),
  }),
);
/** A figure beside that of the student's previous mock test. */
export type MockTestComparison = NonNullable<InferOutput<typeof comparison>>;

const answerCounts = {
  correct: numberOr(0),
  incorrect: numberOr(0),
  unanswered: numberOr(0),
  net: numberOrNull,
};

const inSections = { id: idText, order: numberOr(0), name: textOr('') };

/** Only a result that is "ready" has lists with anything in them. */
export const mockTestResult = shape({
  /** "ready", "failed", or whatever the server calls the time before. */
  state: textOr(''),
  name: textOr(''),
  submitted_at: textOrNull,
  net: numberOrNull,
  net_comparison: comparison,
  is_subject_test: flagOr(false),
  scoring_held: flagOr(false),
  score_types: listOf(
    shape({
      id: idText,
      name: textOr(''),
      order: numberOr(0),
      score: numberOrNull,
      score_comparison: comparison,
      rank: numberOrNull,
      rank_comparison: comparison,
      participants: numberOrNull,
      percentile: numberOrNull,
      percentile_comparison: comparison,
    }),
  ),
  sections: listOf(
    shape({
      ...inSections,
      ...answerCounts,
      courses: listOf(shape({ id: idText, name: textOr(''), ...answerCounts })),
    }),
  ),
  cancelled_questions: listOf(
    shape({ order: requiredNumber(), number: requiredNumber(), section: text }),
  ),
});
export type MockTestResult = InferOutput<typeof mockTestResult>;

const netChange = { gained: numberOrNull, lost: numberOrNull };

export const mockTestAnalysis = shape({
  state: textOr(''),
  sections: listOf(
    shape({
      ...inSections,
      courses: listOf(
        shape({
          id: idText,
          name: textOr(''),
          ...netChange,
          topics: listOf(
            shape({ id: idText, name: textOr(''), ...netChange, costly: flagOr(false) }),
          ),
        }),
      ),
    }),
  ),
});
export type MockTestAnalysis = InferOutput<typeof mockTestAnalysis>;

export const mockTestQuestionResults = shape({
  state: textOr(''),
  sections: listOf(
    shape({
      ...inSections,
      questions: listOf(
        shape({
          order: requiredNumber(),
          number: requiredNumber(),
          course: textOr(''),
          unit: textOr(''),
          correct_choice: numberOrNull,
          student_choice: numberOrNull,
          /** Anything else counts as blank. */
          verdict: wordOf('correct', 'wrong', 'blank', 'cancelled'),
          image_url: textOr(''),
          thumbnail_url: text,
          /** The solution: a picture or a film. */
          answer_media_url: text,
        }),
      ),
    }),
  ),
});
export type MockTestQuestionResults = InferOutput<typeof mockTestQuestionResults>;

export const clubProfile = shape({
  /** The hub's cards that the student has. */
  mock_test_club_tabs: listOf(textOr('')),
  has_dashboard_profile: flagOr(false),
  primary_package: inner(
    shape({
      id: requiredNumber(),
      is_shipment_arrived: flagOr(false),
      package: inner(shape({ name: textOr('') })),
    }),
  ),
});
export type ClubProfile = InferOutput<typeof clubProfile>;
/** The printed set that was ordered for the student. */
export type StudentPackage = NonNullable<ClubProfile['primary_package']>;

const listed = { id: requiredNumber(), name: textOr('') };

export const printedSet = shape({
  ...listed,
  logo: textOr(''),
  applied_count: numberOr(0),
  test_count: numberOr(0),
});
export type PrintedSet = InferOutput<typeof printedSet>;

/** A mock test as lists have it. */
export const mockTestMeta = shape({
  ...listed,
  logo: textOr(''),
  state: textOr(''),
  booklets: listOf(shape({ pdf: textOrNull })),
  enabled_optics: enabledOptics,
});
export type MockTestMeta = InferOutput<typeof mockTestMeta>;

const groupProgress = inner(shape({ total: requiredNumber(), completed: requiredNumber() }));
export type GroupProgress = NonNullable<InferOutput<typeof groupProgress>>;

const examBranch = shape({ ...listed, progress: groupProgress });
export type ExamBranch = InferOutput<typeof examBranch>;

/** Digital mock tests; those of a group with branches are asked for by branch. */
export const examGroup = shape({
  ...listed,
  branches: listOf(examBranch),
  progress: groupProgress,
});
export type ExamGroup = InferOutput<typeof examGroup>;

export const completedMockTest = shape({ ...listed, net: numberOrNull, logo: textOr('') });
export type CompletedMockTest = InferOutput<typeof completedMockTest>;

const schoolExam = shape({
  ...listed,
  /** YYYY-MM-DD */
  exam_date: textOr(''),
  /** The report card. */
  karne_url: textOr(''),
  test_type: inner(shape({ value: textOr(''), name: textOr(''), display: textOr('') })),
});
export type SchoolExam = InferOutput<typeof schoolExam>;

export const schoolExamPage = shape({
  count: numberOr(0),
  /** Set when there is a further page. */
  next: textOrNull,
  results: requiredListOf(schoolExam),
});
export type SchoolExamPage = InferOutput<typeof schoolExamPage>;

/** What decides how a mock test can be opened. */
export type MockTestEntryMeta = {
  id: number;
  enabledOptics: number[];
  /** It belongs to one subject of a digital group. */
  isSubjectTest: boolean;
  submitted: boolean;
  booklet?: { url: string; title: string };
};
