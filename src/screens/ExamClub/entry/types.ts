import type { MockTestEntryMeta } from '@/data/examClub/types';

export type MockTestAction =
  'see-result' | 'scan-answer-sheet' | 'enter-answers' | 'continue-answers' | 'open-booklet';

export type MockTestEntry = {
  meta: MockTestEntryMeta;
  /** False when only the answer sheet tells whether answers were sent. */
  submittedKnown: boolean;
};

/** A row of a list of mock tests. */
export type MockTestListItem = {
  id: string;
  title: string;
  coverUrl?: string;
  /** The net with its word, where the list knows it. */
  net?: string;
  /** The answers were sent. */
  isCompleted: boolean;
};

export type SetListSegment = { id: string; label: string; items: MockTestListItem[] };
