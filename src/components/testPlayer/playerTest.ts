/** What came of an answer. */
export type Verdict = 'correct' | 'incorrect' | 'blank';

export type AnswerResult = {
  verdict: Verdict;
  /** Counts from 1; absent while nobody has given it away. */
  correctChoice?: number;
};

export type QuestionPublisher = {
  name: string;
  logo?: string;
  isSponsored: boolean;
  url?: string;
};

export type PlayerQuestion = {
  id: string;
  /** The question is a picture; empty without one. */
  image: string;
  choicesCount: number;
  /** Counts from 1; 0 while nobody has given it away. */
  correctChoice: number;
  /** The solution's video. */
  answerMedia?: string;
  publisher?: QuestionPublisher;
};

export type PlayerScore = {
  correct: number;
  wrong: number;
  blank: number;
  total: number;
  /** A whole percent. */
  successRate: number;
};

/** What the student has answered so far, by the questions' ids. */
export type PlayerProgress = {
  /** The answered questions, in the order in which they were answered. */
  seen: readonly string[];
  /** Counts from 1; null for a question that was left blank. */
  answers: Readonly<Record<string, number | null>>;
  results: Readonly<Record<string, AnswerResult>>;
  /** Null while the test is not finished. */
  finishedAt: string | null;
  /** The server's own count of a finished test. */
  score?: PlayerScore;
};

export type PlayedTest = {
  title: string;
  questions: readonly PlayerQuestion[];
  progress?: PlayerProgress;
};

/** How it goes with sending an answer, or with finishing the test. */
export type SendStatus = 'idle' | 'pending' | 'failed';
