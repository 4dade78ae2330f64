import type { QueryClient } from '@tanstack/react-query';
import { createStore, type StoreApi } from 'zustand/vanilla';
import type { ChatMessage, ChoiceAnswer } from '@/data/conversations/chatMessage';
import type { CreateConversationVariables } from '@/data/conversations/conversationService';
import { TEMP_ASSISTANT_ID } from '@/data/conversations/expertTurn';
import type { SendMessageVariables } from '@/data/conversations/messageService';
import { unsentLast } from '@/data/conversations/outbox/queuedSends';
import { filterChanged } from '@/utils/mapChanged';
import { createStreamingHaptics } from './streamingHaptics';

export type ThreadState = {
  /** What the thread shows, oldest first: the cached messages and what only this device knows. */
  rows: ChatMessage[];
  /** An answer is awaited here. */
  loading: boolean;
  lastLocalSendId: string | null;
  /** The composer starts over with the seed whenever the generation changes. */
  composerGeneration: number;
  composerSeedText: string;
};

/** What the component around the thread knows; always that of the latest render. */
export type ThreadHost = {
  /** The route calls the conversation new, and nothing of it is cached. */
  isPreCreation: boolean;
  isInternetReachable: boolean | null;
  /** The student has not agreed to learn with an AI tutor. */
  isConsentLocked: boolean;
  onConversationCreated?: (conversationUuid: string) => void;
  sendMessage: (send: Omit<SendMessageVariables, 'choices'>) => Promise<unknown>;
  createConversation: (
    creation: Required<Pick<CreateConversationVariables, 'uuid' | 'initialMessage'>> &
      Pick<CreateConversationVariables, 'agentIdentifier'>,
  ) => Promise<unknown>;
};

/** One open conversation. It lives as long as its screen; what outlives it lies in caches and stores. */
export type Thread = {
  /** Null while the screen has no conversation to show. */
  readonly conversationUuid: string | null;
  readonly queryClient: QueryClient;
  readonly store: StoreApi<ThreadState>;
  readonly haptics: ReturnType<typeof createStreamingHaptics>;
  host: ThreadHost;
  isClosed: boolean;
  /** The server has the conversation: created from here, or seen there. */
  isCreated: boolean;
  isCommitting: boolean;
  readonly retrying: Set<string>;
  /** The student's messages whose answers were stopped. */
  readonly cancelled: Set<string>;
  /** The student's messages whose answers are complete. */
  readonly answered: Set<string>;
  /** The student's message whose answer the server was last heard to write, stopped or not. */
  writtenFor: string | null;
  /** The last answered prompt, until the tutor has reacted to it. */
  committedChoices: ChoiceAnswer[] | null;
  hasHydratedFromServer: boolean;
  /** When the last part of an answer came. */
  heardAt: number;
  wentToBackgroundAt: number | null;
};

export function createThread(
  queryClient: QueryClient,
  conversationUuid: string | null,
  rows: ChatMessage[],
  host: ThreadHost,
): Thread {
  return {
    conversationUuid,
    queryClient,
    store: createStore<ThreadState>(() => ({
      rows,
      loading: false,
      lastLocalSendId: null,
      composerGeneration: 0,
      composerSeedText: '',
    })),
    haptics: createStreamingHaptics(),
    host,
    isClosed: false,
    isCreated: false,
    isCommitting: false,
    retrying: new Set(),
    cancelled: new Set(),
    answered: new Set(),
    writtenFor: null,
    committedChoices: null,
    hasHydratedFromServer: false,
    heardAt: 0,
    wentToBackgroundAt: null,
  };
}

export const rowsOf = ({ store }: Thread) => store.getState().rows;

/** Edits the rows as they are now; an edit that gives back the same list changes nothing. */
export function editRows({ store }: Thread, edit: (rows: ChatMessage[]) => ChatMessage[]): void {
  const { rows } = store.getState();
  const next = edit(rows);
  if (next !== rows) store.setState({ rows: unsentLast(next) });
}

/** Adds a row as the newest, or replaces it where it stands. */
export function putRow(thread: Thread, row: ChatMessage): void {
  editRows(thread, (rows) =>
    rows.some(({ id }) => id === row.id)
      ? rows.map((known) => (known.id === row.id ? row : known))
      : [...rows, row],
  );
}

export function removeRows(thread: Thread, ids: readonly string[]): void {
  editRows(thread, (rows) => filterChanged(rows, ({ id }) => !ids.includes(id)));
}

/** Takes the half-written answer off the screen. */
export const removeStreamingRow = (thread: Thread) => removeRows(thread, [TEMP_ASSISTANT_ID]);
