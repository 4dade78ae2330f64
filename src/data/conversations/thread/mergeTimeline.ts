import type { ChatMessage } from '../chatMessage';

/** Places the extra rows among the base rows, each after the row that it follows in the reference. */
export function mergeTimeline(
  base: readonly ChatMessage[],
  reference: readonly ChatMessage[],
  extras: ReadonlyMap<string, ChatMessage>,
): ChatMessage[] {
  const baseIds = new Set(base.map(({ id }) => id));
  const leading: ChatMessage[] = [];
  const followers = new Map<string, ChatMessage[]>();
  let current = leading;
  for (const { id } of reference) {
    if (baseIds.has(id)) {
      current = followers.get(id) ?? [];
      followers.set(id, current);
      continue;
    }
    const extra = extras.get(id);
    if (extra) current.push(extra);
  }
  return [...leading, ...base.flatMap((row) => [row, ...(followers.get(row.id) ?? [])])];
}
