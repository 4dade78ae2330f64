import { shallow } from 'zustand/shallow';
import {
  type ConversationPage,
  type ConversationRecord,
  hasClientSendMarkers,
  stripClientSendMarkers,
} from '../conversationRecord';
import { spliceConversationIntoPages } from './listCache';

/** The fields of a conversation that something has changed. */
export type ConversationPatch = Partial<ConversationRecord>;

/** Whether a row says already what a patch would make it say. */
export function isPatchApplied(row: ConversationRecord, patch: ConversationPatch): boolean {
  if (hasClientSendMarkers(row)) return false;
  const fields = Object.keys(patch) as (keyof ConversationPatch)[];
  return fields.every((field) => shallow(row[field], patch[field]));
}

/** The row of a conversation that the server knows, with a patch laid over it. */
export const withPatch = (row: ConversationRecord, patch: ConversationPatch) =>
  stripClientSendMarkers({ ...row, ...patch });

/** Puts a conversation with new activity on top of a list; where it is on top, it is only patched. */
export function promoteInPages(
  pages: ConversationPage[],
  row: ConversationRecord,
  patch: ConversationPatch,
): ConversationPage[] {
  const promoted = withPatch(row, patch);
  const [head, ...olderPages] = pages;
  const first = head?.results[0];
  if (!head || first?.id !== row.id) {
    const moved = { ...promoted, locallyPromotedAt: Date.now() };
    return spliceConversationIntoPages(pages, row.id, moved);
  }
  if (isPatchApplied(first, patch)) return pages;
  const results = [promoted, ...head.results.slice(1)];
  return [{ ...head, results }, ...olderPages];
}
