import { useEffect, useRef } from 'react';
import { queryClient } from '@/api/queryClient';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { requestIdle } from '@/platform/idle';
import { restoreThread } from './restoreThread';
import { readThread } from './threadCache';
import { threadQuery } from './threadQuery';

const CONCURRENT_LIMIT = 2;
const START_TIMEOUT_MS = 2000;
const BATCH_TIMEOUT_MS = 3000;
/** So many conversations fit on a screen: theirs are read first. */
const ON_SCREEN = 10;

type Wait = { conversationUuid: string; priority: number };

let queue: Wait[] = [];
let running = 0;

function processQueue(): void {
  while (running < CONCURRENT_LIMIT) {
    const next = queue.shift();
    if (!next) return;
    running += 1;
    requestIdle(async () => {
      const { conversationUuid } = next;
      if (!restoreThread(queryClient, conversationUuid)) {
        await queryClient.prefetchInfiniteQuery(threadQuery(queryClient, conversationUuid));
      }
      running -= 1;
      processQueue();
    }, START_TIMEOUT_MS);
  }
}

/** Reads threads before they are opened: two at a time, and only while nothing moves. */
const prefetchQueue = {
  add(conversationUuids: readonly string[], priority = 0): void {
    const waiting = new Set(queue.map(({ conversationUuid }) => conversationUuid));
    for (const conversationUuid of conversationUuids) {
      const isKnown = waiting.has(conversationUuid) || readThread(queryClient, conversationUuid);
      if (!isKnown) queue.push({ conversationUuid, priority });
    }
    queue.sort((a, b) => b.priority - a.priority);
    processQueue();
  },
  clear(): void {
    queue = [];
  },
};

onSessionEnd('threads to be read ahead', prefetchQueue.clear);

/** Has the threads of the conversations that the student sees first ready before they are opened. */
export function usePrefetchMessages(conversationUuids: readonly string[]): void {
  const seen = useRef<ReadonlySet<string>>(new Set());
  useEffect(() => prefetchQueue.clear, []);
  useEffect(() => {
    if (conversationUuids.length === 0) return;
    const added = conversationUuids.filter((id) => !seen.current.has(id));
    seen.current = new Set(conversationUuids);
    if (added.length === 0) return;
    requestIdle(() => {
      prefetchQueue.add(added.slice(0, ON_SCREEN), 10);
      prefetchQueue.add(added.slice(ON_SCREEN), 1);
    }, BATCH_TIMEOUT_MS);
  }, [conversationUuids]);
}
