import type { ReactNode } from 'react';
import type { PlayedTest, PlayerProgress, PlayerQuestion, SendStatus } from '../playerTest';
import type { TestScreenA11yLabels, TestScreenLabels } from '../testScreenLabels';
import type { QuestionHelpTestIDs } from './questionHelp';
import type { QuestionPageTestIDs } from './questionPage';
import type { AskAssistant, OnAskAssistant } from './useAskAssistant';

export type PlayerTestIDs = QuestionPageTestIDs &
  QuestionHelpTestIDs & { answer?: { submit?: string; retry?: string } };

export interface TestPlayerProps {
  data: PlayedTest;
  labels: TestScreenLabels['player'];
  a11yLabels: TestScreenA11yLabels['player'];
  testIDs?: PlayerTestIDs;
  /** Of the shown question's answer. */
  answerStatus: SendStatus;
  /** Of finishing the test; absent where nothing has to be sent for that. */
  completionStatus?: SendStatus;
  /** Whether a question may be checked without a choice. */
  acceptsBlank: boolean;
  onAnswer: (questionId: string, choice: number | null) => void;
  onRetryAnswer: (questionId: string, choice: number | null) => void;
  onFinish: () => void;
  onRetryFinish: () => void;
  onAskAssistant?: OnAskAssistant;
  /** A question's picture is being loaded again. */
  onImageRetry?: (questionId: string) => void;
  /** Walks through the finished test once more. */
  isReviewing: boolean;
  onReviewEnd: () => void;
  /** Stands below the score. */
  scoreFooter?: ReactNode;
  onQuestionChange?: (questionId: string, index: number) => void;
}

/** What the player hands to whatever shows its questions. */
export type PlayedProps = TestPlayerProps & {
  questions: readonly PlayerQuestion[];
  progress: PlayerProgress;
  asking: AskAssistant;
};
