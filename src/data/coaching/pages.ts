import type { CounselingPage } from './counselingRecords';

/** Pages are counted, not read out of what the last one says of the next. */
export const nextPage = <Item>(
  last: CounselingPage<Item>,
  pages: readonly CounselingPage<Item>[],
): number | undefined => (last.next == null ? undefined : pages.length + 1);

/** The entries of all pages. One that has slid onto the next page meanwhile is listed once. */
export function flattenPages<Item extends { id: number }>(
  pages: readonly CounselingPage<Item>[],
): Item[] {
  const byId = new Map<number, Item>();
  for (const item of pages.flatMap(({ results }) => results)) {
    if (!byId.has(item.id)) byId.set(item.id, item);
  }
  return [...byId.values()];
}
