import type { ConversationScope } from '@/data/conversations/conversationKeys';
import type {
  ConversationCategory,
  ConversationFolder,
} from '@/data/conversations/conversationRecord';
import type { EmptyCopy } from '../list/stateBody';
import type { ListNarrowing } from '../list/useConversationsOnScreen';

/** A part of the library. */
export type LibraryCollection =
  { kind: 'archive' } | { kind: 'favourites' } | { kind: 'folder'; id: ConversationFolder['id'] };

/** Short enough for the number to be exact. */
const FOLDER_ID = /^[1-9]\d{0,14}$/;

/** The collection that an address names, if there can be such a one. */
export function parseCollectionParam(
  param: string | readonly string[] | undefined,
): LibraryCollection | null {
  const segment = typeof param === 'string' ? param : param?.[0];
  if (segment === 'archive' || segment === 'favourites') return { kind: segment };
  return segment && FOLDER_ID.test(segment) ? { kind: 'folder', id: Number(segment) } : null;
}

export const collectionSegment = (collection: LibraryCollection): string =>
  collection.kind === 'folder' ? String(collection.id) : collection.kind;

const SCOPES: Record<LibraryCollection['kind'], ConversationScope> = {
  archive: 'archived',
  favourites: 'favourites',
  folder: 'inbox',
};

/** Which list shows a collection. */
export const collectionList = (
  collection: LibraryCollection,
): { scope: ConversationScope; filters?: ListNarrowing } => ({
  scope: SCOPES[collection.kind],
  ...(collection.kind === 'folder' && { filters: { folderId: collection.id } }),
});

export function collectionEmptyCopy(
  { kind }: LibraryCollection,
  category: ConversationCategory,
): EmptyCopy {
  const texts = `v3.collection.${category}Empty` as const;
  return { titleKey: `${texts}.title`, descriptionKey: `${texts}.${kind}Description` };
}
