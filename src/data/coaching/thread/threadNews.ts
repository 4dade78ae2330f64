import type { QueryClient } from '@tanstack/react-query';
import { useAuthStore } from '@/api/session/authStore';
import { watchSession } from '@/api/sessionEpoch';
import { Logger } from '@/utils/logger';
import {
  COACHING_MESSAGES_PAGE_SIZE,
  type CoachMessage,
  type CoachMessageCursor,
  type CoachMessagePage,
  coachingMessageKeys,
  fetchStudentCoachMessages,
} from '../coachMessages';
import {
  appendConversationMessage,
  type CoachThread,
  isPresignStale,
  mergeNewestPage,
  readCoachThread,
  renewMessages,
  stampPageMintedAt,
} from './coachThread';

const queryKey = coachingMessageKeys.messages();

export const readMessagePage = async (cursor: CoachMessageCursor, limit: number) =>
  stampPageMintedAt(await fetchStudentCoachMessages({ cursor, limit }));

const editThread = (queryClient: QueryClient, edit: (thread: CoachThread) => CoachThread) =>
  queryClient.setQueryData<CoachThread>(queryKey, (thread) => thread && edit(thread));

/**
 * Takes a new message into the thread. A first read that is under way may have been answered before
 * the message was there, so it begins anew.
 */
export async function addToCoachThread(
  queryClient: QueryClient,
  message: CoachMessage,
): Promise<void> {
  if (readCoachThread(queryClient)) {
    editThread(queryClient, (thread) => appendConversationMessage(thread, message));
  } else if (queryClient.isFetching({ queryKey })) {
    await queryClient.cancelQueries({ queryKey });
    await queryClient.refetchQueries({ queryKey });
  }
}

async function readHead(queryClient: QueryClient, isSameSession: () => boolean): Promise<void> {
  if (!useAuthStore.getState().token || !readCoachThread(queryClient)) return;
  try {
    const page = await readMessagePage(null, COACHING_MESSAGES_PAGE_SIZE);
    if (!isSameSession()) return;
    // An older page that was asked for before would come back with the pages of then.
    await queryClient.cancelQueries({ queryKey });
    if (!isSameSession()) return;
    editThread(queryClient, (thread) =>
      mergeNewestPage(
        renewMessages(thread, page.results, (held) => isPresignStale(held)),
        page,
      ),
    );
    await queryClient.invalidateQueries({ queryKey: coachingMessageKeys.conversation() });
  } catch (error) {
    Logger.warn('coach thread reconcile failed', error);
  }
}

let running: { isSameSession: () => boolean; end: Promise<void> } | undefined;

/** Fetches what may have been missed while nobody listened; one at a time. */
export function reconcileCoachThreadHead(queryClient: QueryClient): Promise<void> {
  if (running?.isSameSession()) return running.end;
  const isSameSession = watchSession();
  const run = {
    isSameSession,
    end: readHead(queryClient, isSameSession).finally(() => {
      if (running === run) running = undefined;
    }),
  };
  running = run;
  return run.end;
}

/** Reads again what a message stands among, for links that work. Gives the message as it is then. */
export async function refreshCoachMessage(
  queryClient: QueryClient,
  messageId: number,
): Promise<CoachMessage | undefined> {
  const isSameSession = watchSession();
  const thread = readCoachThread(queryClient);
  const holdsIt = ({ results }: CoachMessagePage) => results.some(({ id }) => id === messageId);
  const index = thread?.pages.findIndex(holdsIt) ?? -1;
  const size = thread?.pages[index]?.results.length;
  if (!thread || size === undefined) return undefined;

  // The newest page grows with what comes in.
  const limit = Math.max(COACHING_MESSAGES_PAGE_SIZE, size);
  const { results } = await readMessagePage(thread.pageParams[index] ?? null, limit);
  if (!isSameSession()) return undefined;
  editThread(queryClient, (held) => renewMessages(held, results));
  return results.find(({ id }) => id === messageId);
}
