import type { QueryClient } from '@tanstack/react-query';
import { asList, asObject, asText, asTextOrNull, compact } from '@/utils/jsonObject';
import { conversationKeys } from '../conversationKeys';
import {
  type ConversationRecord,
  mergeQuestionTarget,
  narrowQuestionTarget,
  narrowSubject,
  pickInboxState,
  toLastMessage,
} from '../conversationRecord';
import { editLists, mapRows } from './listCache';
import { isConversationOpen } from './openConversations';
import { type ConversationPatch, isPatchApplied, withPatch } from './promotion';

/** What the server's update changes in a conversation; null when that is nothing. */
export function conversationUpdatedPatch(payload: unknown): ConversationPatch | null {
  const raw = asObject(payload) ?? {};
  const inboxState = pickInboxState(raw);
  if (isConversationOpen(String(raw.uuid))) {
    if (inboxState.unread_ai_count) inboxState.unread_ai_count = 0;
    if (inboxState.unread_expert_count) inboxState.unread_expert_count = 0;
  }
  const patch: ConversationPatch = compact({
    title: asText(raw.title),
    last_message: toLastMessage(raw.last_message) ?? undefined,
    state: asText(raw.state),
    modified_at: asText(raw.modified_at) || undefined,
    processingMessageUuid: asTextOrNull(raw.processing_message_uuid),
    category: asText(raw.category),
    question_photo_url: asText(raw.question_photo_url) || undefined,
    question_target: narrowQuestionTarget(raw.question_target),
    subject: narrowSubject(raw.subject),
    ...inboxState,
  });
  return Object.keys(patch).length > 0 ? patch : null;
}

/** What a new message changes in its conversation's row; null when it has nothing to show there. */
export function messageCreatedPatch(
  payload: unknown,
  modifiedAt: string = new Date().toISOString(),
): ConversationPatch | null {
  const parts = asList(asObject(payload)?.contents).map(asObject);
  const source =
    parts.find((part) => part?.type === 'text') ??
    parts.find((part) => part?.title_key || part?.description_key);
  const last_message = toLastMessage(source);
  if (!last_message || Object.keys(last_message).length === 0) return null;
  return { last_message, modified_at: modifiedAt };
}

export function isNewerActivity(
  current: string | null | undefined,
  incoming: string | null | undefined,
): boolean {
  // An unreadable or missing time gives NaN, which is later than nothing.
  return Date.parse(incoming ?? '') > Date.parse(current ?? '');
}

function patchRow(row: ConversationRecord, patch: ConversationPatch): ConversationRecord {
  const { question_target, ...others } = patch;
  const staysWithTutor =
    question_target !== undefined &&
    mergeQuestionTarget(row.question_target, question_target) !== question_target;
  const applicable = staysWithTutor ? others : patch;
  return isPatchApplied(row, applicable) ? row : withPatch(row, applicable);
}

/** Patches a conversation wherever it is known. Doing so twice changes nothing. */
export function patchConversationInCaches(
  queryClient: QueryClient,
  id: string,
  patch: ConversationPatch,
): void {
  const detailKey = conversationKeys.detail(id);
  const detail = queryClient.getQueryData<ConversationRecord>(detailKey);
  const patched = detail && patchRow(detail, patch);
  if (patched !== detail) queryClient.setQueryData(detailKey, patched);

  for (const lists of [conversationKeys.scopedAll(), conversationKeys.lists()]) {
    editLists(queryClient, lists, (pages) =>
      mapRows(pages, (row) => (row.id === id ? patchRow(row, patch) : row)),
    );
  }
}
