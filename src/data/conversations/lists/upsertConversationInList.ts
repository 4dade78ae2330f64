import type { QueryClient } from '@tanstack/react-query';
import { VYO_QA_AGENT } from '../agents';
import { conversationKeys } from '../conversationKeys';
import {
  type ConversationPage,
  type ConversationRecord,
  conversationCategory,
  mergeQuestionTarget,
} from '../conversationRecord';
import { removeFromCategoryLists, upsertInCategoryLists } from './categoryLists';
import { editLists, findRow, findRowInLists, spliceConversationIntoPages } from './listCache';

/** A conversation's row in the main inbox list. */
export function findConversationInListCache(
  queryClient: QueryClient,
  id: string,
): ConversationRecord | undefined {
  return findRowInLists(queryClient, conversationKeys.lists(), id);
}

/** The row with what a list already knows of the conversation's question. */
export function withCachedPhoto(
  pages: ConversationPage[],
  row: ConversationRecord,
): ConversationRecord {
  const known = findRow(pages, row.id);
  if (!known) return row;
  return {
    ...row,
    question_photo_url: row.question_photo_url || known.question_photo_url,
    question_target:
      row.question_target === undefined
        ? known.question_target
        : mergeQuestionTarget(known.question_target, row.question_target),
    subject: row.subject === undefined ? known.subject : row.subject,
  };
}

/** Puts a conversation on top of the inbox. */
export function upsertConversationInList(queryClient: QueryClient, row: ConversationRecord): void {
  editLists(queryClient, conversationKeys.lists(), (pages) =>
    spliceConversationIntoPages(pages, row.id, withCachedPhoto(pages, row)),
  );
  upsertInCategoryLists(queryClient, row, (pages) => withCachedPhoto(pages, row));
}

/** Takes a conversation out of the inbox. */
export function removeConversationFromList(queryClient: QueryClient, id: string): void {
  editLists(queryClient, conversationKeys.lists(), (pages) =>
    spliceConversationIntoPages(pages, id),
  );
  removeFromCategoryLists(queryClient, id);
}

/** Whether a conversation is about a photographed question. */
export function isPhotoQaConversation(queryClient: QueryClient, id: string): boolean {
  const detail = queryClient.getQueryData<ConversationRecord>(conversationKeys.detail(id));
  const record = detail?.agent_identifier ? detail : findConversationInListCache(queryClient, id);
  if (!record) return false;
  return record.category
    ? conversationCategory(record) === 'qa'
    : record.agent_identifier === VYO_QA_AGENT;
}
