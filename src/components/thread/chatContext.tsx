import { createContext, use, useMemo } from 'react';
import type {
  ChatMessage,
  FeedbackKind,
  MessageAttachment,
  UploadedAttachment,
} from '@/data/conversations/chatMessage';
import type { ChoiceStep, StepAnswer } from '@/data/conversations/choiceAnswers';
import type { ConversationComponent } from '@/data/conversations/conversationComponent';
import type { ComposerStatus } from '@/data/conversations/expertTurn';

/** What one conversation shows. */
export type ChatData = {
  /** Oldest first, with the sends that wait for a connection. */
  messages: ChatMessage[];
  /** The message that was sent, retried or committed here last. */
  lastLocalSendId: string | null;
  /** An answer is awaited. */
  loading: boolean;
  isStreaming: boolean;
  isMessagesLoading: boolean;
  conversationComponent: ConversationComponent | null;
  isComponentsHydrated: boolean;
  componentsHydrationFailed: boolean;
  /** The composer starts over with `composerSeedText` whenever it changes. */
  composerGeneration: number;
  composerSeedText: string;
  composerStatus: ComposerStatus;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  connectionStatus: 'closed' | 'connecting' | 'open' | 'error';
  isInternetReachable: boolean | null;
  isNotFound: boolean;
  loadError: boolean;
  hasOlderError: boolean;
  /** The first message never reached the server and is not here any more. */
  showNotSent: boolean;
  hasQueuedSend: boolean;
  hasQueuedCreate: boolean;
  /** The first message has not reached the server: no other can be sent before. */
  isBeingCreated: boolean;
  hasLocalFailedCreate: boolean;
};

/** What can be done in one conversation. */
export type ChatActions = {
  /** Whether a message would be taken now; the composer keeps its text until it is. */
  canSend(): boolean;
  handleSend(
    text: string,
    uploads?: UploadedAttachment[],
    imageUrls?: string[],
    attachments?: MessageAttachment[],
  ): Promise<void>;
  handleRetry(messageId: string): Promise<void>;
  handleStop(): void;
  commitChoices(answers: StepAnswer[], steps: ChoiceStep[]): Promise<void>;
  handleFeedbackSubmitted(messageId: string, choice: FeedbackKind): void;
  fetchNextPage(): void;
  retryLoad(): void;
  retryComponentHydration(): void;
  retryOlderMessages(): void;
  conversationUuid: string | null;
  /** The conversation does not exist on the server yet. */
  isPreCreation: boolean;
};

export const ChatDataContext = createContext<ChatData | null>(null);
/** Apart from the data: what only acts is not drawn again while an answer streams in. */
export const ChatActionsContext = createContext<ChatActions | null>(null);

export function useChatData(): ChatData {
  const data = use(ChatDataContext);
  if (!data) throw new Error('useChatData must be used within a ChatProvider');
  return data;
}

export function useChatActions(): ChatActions {
  const actions = use(ChatActionsContext);
  if (!actions) throw new Error('useChatActions must be used within a ChatProvider');
  return actions;
}

export function useChat(): ChatActions & ChatData {
  const actions = useChatActions();
  const data = useChatData();
  return useMemo(() => ({ ...actions, ...data }), [actions, data]);
}
