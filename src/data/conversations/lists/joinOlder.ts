import type { ConversationPage } from '../conversationRecord';
import type { ConversationList } from './listCache';

/**
 * A list's first page, read anew, with those rows behind it that have slid out of it meanwhile: the
 * older pages that are known go on from there. Where they don't, it stands alone.
 */
export function joinOlder(
  fresh: ConversationPage,
  known: ConversationList | undefined,
): ConversationPage {
  const last = fresh.results.at(-1);
  if (!last || !known || known.pages.length < 2) return fresh;
  const isLast = ({ id, modified_at }: typeof last) =>
    id === last.id && modified_at === last.modified_at;
  for (const { results, nextCursor } of known.pages) {
    const joint = results.findIndex(isLast);
    if (joint < 0) continue;
    const freshIds = new Set(fresh.results.map(({ id }) => id));
    const slidOut = results.slice(joint + 1).filter(({ id }) => !freshIds.has(id));
    return { results: [...fresh.results, ...slidOut], nextCursor };
  }
  return fresh;
}

/** The page that a cursor has brought before. */
export function knownPage(
  known: ConversationList | undefined,
  cursor: string,
): ConversationPage | undefined {
  return known?.pages[known.pageParams.indexOf(cursor)];
}
