/** A question with its right answer, and once it was scored with the student's. */
export type ScoredQuestion = {
  /**
   * Matches a sent answer to its question, so it has to be unique in the whole paper, not just in
   * its section: two questions with the same order would both be scored with the same choice.
   */
  order: number;
  number: number;
  course: string;
  unit: string;
  correct_choice: number;
  student_choice?: number | null;
  verdict?: 'correct' | 'wrong' | 'blank' | 'cancelled';
  image_url?: string;
  answer_media_url?: string;
};

type Section<Content> = { id: number; order: number; name: string } & Content;
export type Paper = Section<{ questions: ScoredQuestion[] }>[];

type Comparison = { previous: number; direction: 'up' | 'down' | 'neutral'; delta: number };

type ScoreType = {
  id: number;
  name: string;
  order: number;
  score: number | null;
  rank: number | null;
  participants: number | null;
  percentile: number | null;
  score_comparison: Comparison | null;
  rank_comparison: Comparison | null;
  percentile_comparison: Comparison | null;
};

type Counts = { correct: number; incorrect: number; unanswered: number; net: number };

export type Result = {
  state: string;
  name: string;
  submitted_at: string;
  net: number;
  net_comparison: Comparison | null;
  is_subject_test: boolean;
  scoring_held: boolean;
  score_types: ScoreType[];
  sections: Section<Counts & { courses: ({ id: number; name: string } & Counts)[] }>[];
  cancelled_questions: { order: number; number: number; section?: string }[];
};

type Topic = { id: number; name: string; gained: number; lost: number };
export type Analysis = {
  state: string;
  sections: Section<{ courses: (Topic & { topics: (Topic & { costly: boolean })[] })[] }>[];
};

type Scored = {
  result: Result;
  analysis: Analysis;
  questionResults: { state: string; sections: Paper };
};

/**
 * Two decimals keep the quarters of a net exact, such as 11.75, and drop the floating-point
 * remainders of other sums.
 */
const round = (value: number) => Math.round(value * 100) / 100;

/** Four wrong answers cost a right one. */
function count(questions: readonly ScoredQuestion[]): Counts {
  const having = (verdict: string) => questions.filter((one) => one.verdict === verdict).length;
  // A cancelled question counts as right whatever was chosen.
  const correct = having('correct') + having('cancelled');
  const incorrect = having('wrong');
  // Whatever is neither right nor wrong ends up here, including a question without a verdict.
  const unanswered = questions.length - correct - incorrect;
  // 13 right and 5 wrong give 13 - 1.25 = 11.75. The net can fall below zero: 4 wrong and none
  // right give -1.
  return { correct, incorrect, unanswered, net: round(correct - incorrect / 4) };
}

/**
 * Groups stand in the order in which their names first appear, and `place` counts from 1 in that
 * order. Ids are built from it, so a course has the same id in the result and in the analysis.
 */
const groupBy = (questions: readonly ScoredQuestion[], field: 'course' | 'unit') =>
  [...new Set(questions.map((question) => question[field]))].map((name, index) => ({
    name,
    place: index + 1,
    own: questions.filter((question) => question[field] === name),
  }));

/**
 * The loss is measured against a full net, so a blank costs 1 and a wrong answer 1.25. Of 4
 * questions with 2 right, 1 wrong and 1 blank, 1.75 is gained and 2.25 lost.
 */
function gains(questions: readonly ScoredQuestion[]) {
  const { net } = count(questions);
  return { gained: net, lost: round(questions.length - net) };
}

function analyse(paper: Paper): Analysis['sections'] {
  return paper.map(({ questions, ...section }) => ({
    ...section,
    courses: groupBy(questions, 'course').map((course) => {
      const topics = groupBy(course.own, 'unit').map((topic) => ({
        id: section.id * 1000 + course.place * 100 + topic.place,
        name: topic.name,
        ...gains(topic.own),
      }));
      // The 2 is a floor: if every topic lost less, none is marked as costly. Ties are all marked:
      // with losses of 1.25, 3 and 3, both topics with 3 are.
      const worst = Math.max(2, ...topics.map(({ lost }) => lost));
      return {
        id: section.id * 10 + course.place,
        name: course.name,
        ...gains(course.own),
        topics: topics.map((topic) => ({ ...topic, costly: topic.lost === worst })),
      };
    }),
  }));
}

/**
 * `delta` is the plain difference, while `direction` tells better from worse. For a rank the two
 * run against each other: from 5000 to 3800 gives a delta of -1200 and 'up'.
 */
function compare(now: number, previous: number | null, isRank = false): Comparison | null {
  if (previous === null) return null;
  const delta = round(now - previous);
  const gain = isRank ? -delta : delta;
  const direction = gain > 0 ? 'up' : gain < 0 ? 'down' : 'neutral';
  return { previous, direction, delta };
}

const POINTS_PER_NET = 3.2;
/** Nobody else takes part here: a better or worse sheet moves the student by a fixed step. */
const RANK_STEP = 1200;
const PERCENTILE_STEP = 0.5;

const within = (least: number, value: number, most: number) =>
  Math.min(most, Math.max(least, round(value)));

/**
 * If one of the four figures is missing, the earlier entry is returned unchanged, its old
 * comparisons included.
 */
function scoreAgain(previous: ScoreType, gainedNet: number): ScoreType {
  const { score, percentile, participants, rank } = previous;
  if (score === null || percentile === null || participants === null || rank === null) {
    return previous;
  }
  // Only the sign of the gain moves rank and percentile, while the score moves in proportion. A
  // gain of 2.5 nets turns score 400, rank 5000 and percentile 90 into 408, 3800 and 90.5.
  const step = Math.sign(gainedNet);
  const newScore = within(100, score + gainedNet * POINTS_PER_NET, 500);
  // A lower rank is the better one, so a gain is subtracted. The result stays between first place
  // and the number of participants.
  const newRank = within(1, rank - step * RANK_STEP, participants);
  const newPercentile = within(0, percentile + step * PERCENTILE_STEP, 100);
  return {
    ...previous,
    score: newScore,
    rank: newRank,
    percentile: newPercentile,
    score_comparison: compare(newScore, score),
    rank_comparison: compare(newRank, rank, true),
    percentile_comparison: compare(newPercentile, percentile),
  };
}

export type Answer = { order: number; selected_choice: number | null };

type Sent = {
  name: string;
  answers: Answer[];
  /** The questions with their right answers. */
  paper: Paper;
  /** The student's latest result of the same exam. */
  previous?: Result;
};

/** Scores the answers to a mock test: every total is added up from the single questions. */
export function scoreMockTest({ name, answers, paper, previous }: Sent): Scored {
  // If an order is sent twice, the later answer wins.
  const choices = new Map(answers.map((answer) => [answer.order, answer.selected_choice]));
  const verdictOf = (choice: number | null, correct: number) => {
    if (choice === null) return 'blank';
    return choice === correct ? 'correct' : 'wrong';
  };
  const sections: Paper = paper.map((section) => ({
    ...section,
    questions: section.questions.map((question) => {
      // A question that is missing from the answers is treated like one sent with null: both count
      // as blank.
      const student_choice = choices.get(question.order) ?? null;
      const verdict = verdictOf(student_choice, question.correct_choice);
      return { ...question, student_choice, verdict };
    }),
  }));
  // Counted over the questions of all sections together, not averaged from the sections' own nets.
  const { net } = count(sections.flatMap(({ questions }) => questions));
  return {
    result: {
      state: 'ready',
      name,
      submitted_at: new Date().toISOString(),
      net,
      net_comparison: previous ? compare(net, previous.net) : null,
      is_subject_test: previous === undefined,
      scoring_held: false,
      score_types: previous?.score_types.map((type) => scoreAgain(type, net - previous.net)) ?? [],
      sections: sections.map(({ questions, ...section }) => ({
        ...section,
        ...count(questions),
        courses: groupBy(questions, 'course').map((course) => ({
          id: section.id * 10 + course.place,
          name: course.name,
          ...count(course.own),
        })),
      })),
      cancelled_questions: [],
    },
    analysis: { state: 'ready', sections: analyse(sections) },
    questionResults: { state: 'ready', sections },
  };
}
