import { onSessionEnd } from '@/api/session/sessionEnd';
import { filterChanged } from '@/utils/mapChanged';
import type { ConversationPage } from '../conversationRecord';
import type { ListRemoval } from './conversationListEdits';

/** For so long the server may still list a conversation that has been archived. */
const ARCHIVE_WINDOW_MS = 60_000;

type ArchiveNote = { at: number; removals: ListRemoval[] };

const notes = new Map<string, ArchiveNote>();

const isExpired = ({ at }: ArchiveNote) => Date.now() - at >= ARCHIVE_WINDOW_MS;

/** Remembers an archived conversation, and where its rows stood, for a restore. */
export function noteArchived(id: string, removals?: ListRemoval[]): void {
  for (const [notedId, note] of notes) if (isExpired(note)) notes.delete(notedId);
  notes.set(id, { at: Date.now(), removals: removals ?? notes.get(id)?.removals ?? [] });
}

export function clearArchived(id: string): ListRemoval[] {
  const removals = notes.get(id)?.removals ?? [];
  notes.delete(id);
  return removals;
}

export const isKnownArchived = (id: string): boolean => notes.has(id);

/** For first pages that come fresh from the server. */
export function dropRecentlyArchived(page: ConversationPage): ConversationPage {
  const results = filterChanged(page.results, ({ id }) => {
    const note = notes.get(id);
    if (note && isExpired(note)) notes.delete(id);
    return !notes.has(id);
  });
  return results === page.results ? page : { ...page, results };
}

onSessionEnd('recently archived conversations', () => notes.clear());
