import { hasStatus, isUndecided, wasRefused } from '@/api/ApiError';
import { retryDelay } from '@/api/config';
import { queryClient } from '@/api/queryClient';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { reportError } from '@/utils/logger';
import { networkStatus } from '@/utils/networkStatus';
import { createSignal } from '@/utils/signal';
import { untilNextTry } from '@/utils/untilNextTry';
import { createConversation } from '../conversationService';
import { settleStoredCreate } from '../createOutcome';
import { listQueuedCreate } from '../lists/firstSendRows';
import { sendMessage } from '../messageService';
import { hasMessageEvidence, messageEvidence } from '../serverEvidence';
import { restoreThread } from '../thread/restoreThread';
import {
  patchStudentMessageInCache,
  upsertStudentMessageInCache,
} from '../thread/studentMessageCache';
import { findMessageInPages, persistThread, readThread } from '../thread/threadCache';
import { dequeue, enqueue, type QueuedSend, useOutbox } from './outboxStore';
import { toRow } from './queuedSends';
import { settleRefusedSend } from './settleRefusedSend';

export type SendProgress = {
  send: QueuedSend;
  stage: 'sending' | 'waiting' | 'refused' | 'stored';
};

/** Tells whenever a message goes out, has to wait, is refused, or has reached the server. */
export const sendProgress = createSignal<SendProgress>();

type Caller = { outcome: Promise<void>; resolve: () => void; reject: (error: unknown) => void };

const newSession = () => ({
  /** Conversations whose messages are going out, one after the other. */
  busy: new Set<string>(),
  /** Who waits for a message to arrive; after a restart that is nobody. */
  callers: new Map<string, Caller>(),
});

/** Replaced when a session ends: whatever still runs for the last one is then over. */
let session = newSession();
onSessionEnd('sends under way', () => {
  session = newSession();
});

function post(send: QueuedSend): Promise<unknown> {
  const { conversationUuid, messageUuid, text, attachments, createConversation: creation } = send;
  if (!creation) return sendMessage({ conversationUuid, messageUuid, text, attachments });
  return createConversation({
    uuid: conversationUuid,
    agentIdentifier: creation.agentIdentifier,
    initialMessage: { uuid: messageUuid, text, attachments, metadata: creation.metadata },
  });
}

function setStage(send: QueuedSend, stage: 'sending' | 'waiting'): void {
  const { messageUuid } = send;
  const { sending } = useOutbox.getState();
  if (sending.has(messageUuid) === (stage === 'sending')) return;
  const others = [...sending].filter((uuid) => uuid !== messageUuid);
  useOutbox.setState({ sending: new Set(stage === 'sending' ? [...others, messageUuid] : others) });
  sendProgress.notify({ send, stage });
}

function holdBack(send: QueuedSend): void {
  setStage(send, 'waiting');
  listQueuedCreate(queryClient, send);
}

/**
 * A session that could not be renewed for want of an answer says nothing about the message either.
 * (One that has really ended takes the outbox along.)
 */
const isStillOpen = (error: unknown) => isUndecided(error) || hasStatus(error, 401);

/** Tries until the server has the message or refuses it. The server keeps each message once. */
async function deliver(send: QueuedSend, isOver: () => boolean): Promise<void> {
  let hasServerFailed = false;
  // The answer to a request may be lost where a push arrives.
  const hasArrived = () => hasMessageEvidence(send.messageUuid);
  for (let tries = 0; !isOver() && !hasArrived(); tries += 1) {
    if (networkStatus.getSnapshot().isOnline) {
      setStage(send, 'sending');
      try {
        await post(send);
        return;
      } catch (error) {
        if (isOver() || hasArrived()) return;
        if (isStillOpen(error)) holdBack(send);
        else if (hasServerFailed || wasRefused(error)) throw error;
        else hasServerFailed = true;
      }
    } else {
      holdBack(send);
    }
    await untilNextTry(retryDelay(tries), messageEvidence);
  }
}

/** The server's own word of a message may be missed: its thread shows it as sent all the same. */
function showAsSent(send: QueuedSend): void {
  const { conversationUuid, messageUuid } = send;
  restoreThread(queryClient, conversationUuid);
  const known = findMessageInPages(readThread(queryClient, conversationUuid), messageUuid);
  if (!known) upsertStudentMessageInCache(queryClient, conversationUuid, toRow(send));
  else if (known.sendStatus) {
    const sent = { sendStatus: undefined, retryContext: undefined };
    patchStudentMessageInCache(queryClient, conversationUuid, messageUuid, sent);
  }
}

function settle(send: QueuedSend, failure: { error: unknown } | null): void {
  const { conversationUuid, messageUuid, createConversation: creation } = send;
  const caller = session.callers.get(messageUuid);
  session.callers.delete(messageUuid);
  if (!failure) {
    showAsSent(send);
    if (creation) settleStoredCreate(queryClient, { conversationUuid, messageUuid });
    // From here on only the thread itself remembers the message, and that its conversation is no new one.
    void persistThread(queryClient, conversationUuid);
    sendProgress.notify({ send, stage: 'stored' });
    caller?.resolve();
  } else {
    sendProgress.notify({ send, stage: 'refused' });
    if (caller) caller.reject(failure.error);
    else {
      reportError(failure.error, 'outbox');
      settleRefusedSend(queryClient, send, failure.error);
    }
  }
  dequeue(messageUuid);
}

async function sendAllOf(conversationUuid: string): Promise<void> {
  const own = session;
  if (own.busy.has(conversationUuid)) return;
  own.busy.add(conversationUuid);
  const isOver = () => own !== session;
  const next = () =>
    useOutbox.getState().sends.find((send) => send.conversationUuid === conversationUuid);
  for (let send = next(); send; send = next()) {
    const failure = await deliver(send, isOver).then(
      () => null,
      (error: unknown) => ({ error }),
    );
    if (isOver()) return;
    settle(send, failure);
  }
  own.busy.delete(conversationUuid);
}

/**
 * Sends a message, now or when there is a connection, in this run of the app or a later one.
 * Settles when the server has it or refuses it; never when the session ends before.
 */
export function sendThroughOutbox(send: QueuedSend): Promise<void> {
  const { callers } = session;
  const known = callers.get(send.messageUuid);
  if (known) return known.outcome;

  enqueue(send);
  let settlers: Omit<Caller, 'outcome'> | undefined;
  const outcome = new Promise<void>((resolve, reject) => {
    settlers = { resolve, reject };
  });
  if (settlers) callers.set(send.messageUuid, { outcome, ...settlers });
  void sendAllOf(send.conversationUuid);
  return outcome;
}

/** Waits for a message that is on its way. Tells whether the server has it. */
export function isDelivered(messageUuid: string): Promise<boolean> {
  const outcome = session.callers.get(messageUuid)?.outcome ?? Promise.resolve();
  return outcome.then(
    () => true,
    () => false,
  );
}

/** Sends what an earlier run of the app could not send. */
export function resumeOutbox(): void {
  for (const { conversationUuid } of useOutbox.getState().sends) void sendAllOf(conversationUuid);
}
