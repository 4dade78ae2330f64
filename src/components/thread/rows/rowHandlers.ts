import type { FeedbackKind } from '@/data/conversations/chatMessage';

/** What a thread's rows can ask for. One object for a thread's life: its values are always current. */
export type RowHandlers = {
  onImagePress(url: string): void;
  onAttachmentPress(url: string, title: string): void;
  onRetry(messageId: string): void;
  onFeedbackSubmitted(messageId: string, choice: FeedbackKind): void;
  /** Said under a failed message while the student may not send. */
  readonly sendBlockedText: string | null | undefined;
  /** Pictures open in the zoom viewer. */
  readonly zoomImages: boolean;
};
