import { type QueryClient, replaceEqualDeep } from '@tanstack/react-query';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { watchSession } from '@/api/sessionEpoch';
import { Logger } from '@/utils/logger';
import { filterChanged } from '@/utils/mapChanged';
import type { ChatMessage, MessagePage } from '../chatMessage';
import { isExpertTurnActive } from '../expertTurn';
import { fetchMessagesPage, messageKeys } from '../messageService';
import { forgetFailedSends } from '../outbox/failedSends';
import { useOutbox } from '../outbox/outboxStore';
import { unsentLast } from '../outbox/queuedSends';
import { noteMessageEvidence } from '../serverEvidence';
import { mergeTimeline } from './mergeTimeline';
import {
  editMessages,
  flattenAndDedupeMessagePages,
  persistThread,
  readThread,
  type ThreadData,
  threadEdition,
} from './threadCache';

type Ids = ReadonlySet<string>;

const idsOf = (messages: readonly ChatMessage[]): Ids => new Set(messages.map(({ id }) => id));

/** What a thread held when its newest page was asked for, by the page that came. */
const knownBefore = new WeakMap<MessagePage, Ids>();

/** So many pages are read at most to find what the device holds in another order. */
const MAX_PAGES_ANEW = 5;

/** Messages that stand among the fresh ones here, though the server counts them as older. */
function findMisplaced(known: readonly ChatMessage[], fresh: Ids, knownIds: Ids): ChatMessage[] {
  const first = known.findIndex(({ id }) => fresh.has(id));
  const last = known.findLastIndex(({ id }) => fresh.has(id));
  return known
    .slice(Math.max(0, first), last + 1)
    .filter(({ id, sendStatus }) => sendStatus !== 'failed' && knownIds.has(id) && !fresh.has(id));
}

/**
 * Reads the newest page, and remembers what the answer can't know of. Where the device has another
 * order than the server, the older messages come along as well.
 */
export async function fetchNewestPage(
  queryClient: QueryClient,
  conversationUuid: string,
  pageSize?: number,
): Promise<MessagePage> {
  const known = readThread(queryClient, conversationUuid)?.pages ?? [];
  // These may reach the server just after it has answered, as may what has failed and is sent again.
  const unsent = new Set(useOutbox.getState().sends.map(({ messageUuid }) => messageUuid));
  const messages = flattenAndDedupeMessagePages(known);
  const knownIds = idsOf(messages.filter(({ id, sendStatus }) => !sendStatus && !unsent.has(id)));
  const edition = threadEdition(conversationUuid);
  let page = await fetchMessagesPage(conversationUuid, pageSize);
  // A message has come meanwhile.
  if (edition !== threadEdition(conversationUuid)) {
    page = await fetchMessagesPage(conversationUuid, pageSize);
  }
  const hasMisplaced = () => findMisplaced(messages, idsOf(page.messages), knownIds).length > 0;
  for (let read = 0; read < MAX_PAGES_ANEW && page.nextCursor && hasMisplaced(); read += 1) {
    const older = await fetchMessagesPage(conversationUuid, pageSize, page.nextCursor);
    page = { ...older, messages: [...older.messages, ...page.messages] };
  }
  for (const { id } of page.messages) if (unsent.has(id)) noteMessageEvidence(id);
  forgetFailedSends(idsOf(page.messages));
  knownBefore.set(page, knownIds);
  return page;
}

/** The fresh messages with those of this device: what failed, and what came while they were read. */
function withLocalRows(
  fresh: readonly ChatMessage[],
  reference: readonly ChatMessage[],
  knownIds: Ids,
): ChatMessage[] {
  const local = reference.filter(
    ({ id, sendStatus }) => sendStatus === 'failed' || !knownIds.has(id),
  );
  return unsentLast(mergeTimeline(fresh, reference, new Map(local.map((row) => [row.id, row]))));
}

/**
 * Replaces the newest page of a thread. Older pages stay where they join on to it, and between them
 * those messages that have slid out of the newest.
 */
function withNewestPage(thread: ThreadData, fresh: MessagePage, knownIds: Ids): ThreadData {
  const [newest, ...older] = thread.pages;
  const known = flattenAndDedupeMessagePages(thread.pages);
  const freshIds = idsOf(fresh.messages);
  const joinsOn = known.some(({ id }) => freshIds.has(id));
  // What was written into a thread that had never been read follows all that the server has.
  const reference = newest?.isSeed && !joinsOn ? [...fresh.messages, ...known] : known;
  const alone = {
    pages: [{ ...fresh, messages: withLocalRows(fresh.messages, reference, knownIds) }],
    pageParams: [null],
  };
  if (!newest || older.length === 0 || !joinsOn) return alone;

  const joint = Math.max(
    0,
    newest.messages.findIndex(({ id }) => freshIds.has(id)),
  );
  // What has not been found among the older messages either must not get lost.
  const misplaced = fresh.nextCursor ? findMisplaced(newest.messages, freshIds, knownIds) : [];
  const slidOut = [...newest.messages.slice(0, joint), ...misplaced];
  const current = withLocalRows(fresh.messages, newest.messages.slice(joint), knownIds);
  const stillOlder = editMessages(older, (messages) =>
    filterChanged(messages, ({ id }) => !freshIds.has(id)),
  );
  const pages = [{ ...fresh, messages: [...slidOut, ...current] }, ...stillOlder];
  // A tutor's turn that only the older messages call open may have ended unseen.
  const isTurnDoubtful =
    !isExpertTurnActive(current) && isExpertTurnActive(flattenAndDedupeMessagePages(pages));
  return isTurnDoubtful ? alone : { pages, pageParams: thread.pageParams };
}

/**
 * Decides what a thread becomes when something is written over it. The cache itself would put a page
 * that was read in the place of all that has been written since the reading began.
 */
export function landThread(before: unknown, after: unknown): unknown {
  const known = before as ThreadData | undefined;
  const next = after as ThreadData;
  const [newest] = next.pages;
  const knownIds = newest && knownBefore.get(newest);
  if (newest) knownBefore.delete(newest);
  if (!known?.pages.length || !newest) return next;
  if (knownIds) return replaceEqualDeep(known, withNewestPage(known, newest, knownIds));
  if (next.pages.length <= known.pages.length) return replaceEqualDeep(known, next);

  const older = next.pages.at(-1);
  const cursor = next.pageParams.at(-1) ?? null;
  // Otherwise the thread has changed so much meanwhile that the page belongs elsewhere.
  const joinsOn = older && known.pages.at(-1)?.nextCursor === cursor;
  if (!joinsOn) return known;
  return { pages: [...known.pages, older], pageParams: [...known.pageParams, cursor] };
}

const running = new Map<string, Promise<boolean>>();
onSessionEnd('reads of threads', () => running.clear());

async function readHead(queryClient: QueryClient, conversationUuid: string): Promise<void> {
  const isSameSession = watchSession();
  const page = await fetchNewestPage(queryClient, conversationUuid);
  const thread = readThread(queryClient, conversationUuid);
  if (!isSameSession() || !thread) return;
  const knownIds = knownBefore.get(page) ?? new Set();
  const merged = queryClient.setQueryData<ThreadData>(
    messageKeys.list(conversationUuid),
    withNewestPage(thread, page, knownIds),
  );
  if (merged !== thread) await persistThread(queryClient, conversationUuid);
}

/**
 * Reads the newest page of a cached thread again, and tells whether it has come. If not, the thread
 * stays as it is, and its query reads it as soon as it can.
 */
export function reconcileMessagesHead(
  queryClient: QueryClient,
  conversationUuid: string,
): Promise<boolean> {
  const known = running.get(conversationUuid);
  if (known) return known;
  if (!readThread(queryClient, conversationUuid)?.pages.length) return Promise.resolve(true);
  const run = readHead(queryClient, conversationUuid)
    .then(() => true)
    .catch((error) => {
      Logger.error('Message head reconcile failed:', error);
      void queryClient.invalidateQueries({ queryKey: messageKeys.list(conversationUuid) });
      return false;
    })
    .finally(() => {
      if (running.get(conversationUuid) === run) running.delete(conversationUuid);
    });
  running.set(conversationUuid, run);
  return run;
}
