import type { UseMutationOptions } from '@tanstack/react-query';
import { ApiError, parseErrorBody } from '@/api/ApiError';
import { apiPost } from '@/api/client';
import { useCachedValue } from '@/api/useCachedValue';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { asText } from '@/utils/jsonObject';
import type { ChatMessage } from './chatMessage';
import { conversationKeys } from './conversationKeys';
import type { ConversationRecord } from './conversationRecord';
import { conversationPath } from './conversationService';
import { isPendingTutorQuestion } from './expertTurn';
import { findConversationInListCache } from './lists/upsertConversationInList';
import { wasSentToTutor } from './sentToTutor';

/** "cancelled", "already_settled", "match_in_progress", "not_found" … */
export type FollowupAnswer = { status: string };

/** Refusals of the server that say how the follow-up stands. */
const STATUS_BY_REFUSAL: ReadonlyMap<number, string> = new Map([
  [404, 'not_found'],
  [409, 'core_api_failed'],
  [500, 'core_api_failed'],
  [502, 'core_api_failed'],
]);

async function postFollowup(
  conversationUuid: string,
  action: 'cancel' | 'retry' | 'close' | 'end',
  body: object = {},
): Promise<FollowupAnswer> {
  try {
    return await apiPost(`${conversationPath(conversationUuid)}/followup/${action}`, body);
  } catch (error) {
    const status = error instanceof ApiError && STATUS_BY_REFUSAL.get(error.status);
    if (!status) throw error;
    return { status: asText(parseErrorBody(error)?.status) ?? status };
  }
}

export const cancelFollowup = (conversationUuid: string) =>
  postFollowup(conversationUuid, 'cancel');

export const retryFollowup = (conversationUuid: string) => postFollowup(conversationUuid, 'retry');

export const endFollowup = (conversationUuid: string) => postFollowup(conversationUuid, 'end');

export type Closing = { conversationUuid: string; messageUuid: string; text: string };

/** Withdraws the request for a tutor; the text becomes the student's last message about it. */
export const closeFollowup = ({ conversationUuid, messageUuid, text }: Closing) =>
  postFollowup(conversationUuid, 'close', { uuid: messageUuid, text, attachments: [] });

/** What an action's outcome has to tell the student, if anything. */
export type FollowupFeedback = 'info' | 'error' | null;

export function cancelFeedback(status: string): FollowupFeedback {
  if (status === 'match_in_progress') return 'info';
  return status === 'cancelled' || status === 'already_settled' ? null : 'error';
}

export const retryFeedback = (status: string): FollowupFeedback =>
  status === 'not_found' || status === 'corrupt_state' ? 'error' : null;

export const closeShouldRollback = (status: string): boolean =>
  status === 'not_found' || status === 'core_api_failed';

export const endFeedback = (status: string): FollowupFeedback =>
  closeShouldRollback(status) ? 'error' : null;

export function useEndFollowup(
  options: Omit<UseMutationOptions<FollowupAnswer, Error, string>, 'mutationFn'> = {},
) {
  return useInteractiveMutation({
    mutationKey: ['vyo', 'followup', 'end'],
    retry: false,
    mutationFn: endFollowup,
    ...options,
  });
}

/** Whether a question that went to a human tutor waits for the first sign of one. */
export function usePendingTutorQuestion(
  conversationUuid: string | null | undefined,
  messages: readonly ChatMessage[],
): boolean {
  const isForTutor = useCachedValue('conversations', (queryClient) => {
    if (!conversationUuid) return false;
    const detailKey = conversationKeys.detail(conversationUuid);
    const records = [
      queryClient.getQueryData<ConversationRecord>(detailKey),
      findConversationInListCache(queryClient, conversationUuid),
    ];
    return (
      wasSentToTutor(conversationUuid) ||
      records.some((record) => record?.question_target === 'tutor')
    );
  });
  return isPendingTutorQuestion(messages, isForTutor);
}
