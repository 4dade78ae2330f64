import { ApiError, wasRefused } from '@/api/ApiError';
import { queryClient } from '@/api/queryClient';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { watchSession } from '@/api/sessionEpoch';
import { i18n, type Translate, tServer } from '@/localization';
import { compact } from '@/utils/jsonObject';
import { generateUUID } from '@/utils/uuid';
import {
  type CoachMessage,
  type CoachMessageBody,
  isAttachmentRefusedError,
  sendStudentCoachMessage,
} from '../coachMessages';
import {
  addPendingSend,
  COACHING_THREAD_KEY,
  type CoachMediaEntry,
  failPendingSend,
  type PendingCoachSend,
  resolvePendingSend,
  retryPendingSend,
  useCoachingPendingSendsStore,
} from '../pendingSendsStore';
import { readCoachThread } from './coachThread';
import { addToCoachThread, reconcileCoachThreadHead } from './threadNews';

export const COACHING_SEND_MUTATION_KEY = ['coaching-send'] as const;

/** A second press on "send" follows this soon. */
const DUPLICATE_WINDOW_MS = 500;

const store = () => useCoachingPendingSendsStore.getState();

const newSession = () => ({
  inFlight: new Set<string>(),
  lastSubmit: { signature: '', at: 0 },
  /** The client uuid of each message that was confirmed, by its server id. */
  confirmed: new Map<number, string>(),
});

let session = newSession();
onSessionEnd('sends to the coach', () => {
  session = newSession();
});

/** Which row stood for a message before the server had it. */
export const confirmedIdFor = (messageId: number) => session.confirmed.get(messageId);

/**
 * Whether this window of the app knows what becomes of the message. What another one is sending may
 * have been given up with it; if it arrives, the server tells of it.
 */
export const isFollowedHere = ({ clientUuid, status }: PendingCoachSend): boolean =>
  status === 'failed' || session.inFlight.has(clientUuid);

/** Whether a message that the server tells of has the words of one that was written here. */
export const saysTheSame = (
  { sender, message, contents }: CoachMessage,
  { text }: PendingCoachSend,
): boolean =>
  sender === 'student' &&
  text === (contents.find((part) => part.type === 'text')?.text ?? message ?? '');

/** Whether a message that the server tells of is one that this window is just sending. */
export function isBeingSent(message: CoachMessage): boolean {
  const rows = store().byConversation[COACHING_THREAD_KEY] ?? [];
  return rows.some((row) => session.inFlight.has(row.clientUuid) && saysTheSame(message, row));
}

/** Waits for the network, and for the messages before it: the coach reads them in their order. */
const postMessage = (body: CoachMessageBody): Promise<CoachMessage> =>
  queryClient
    .getMutationCache()
    .build<CoachMessage, Error, CoachMessageBody, unknown>(queryClient, {
      mutationKey: COACHING_SEND_MUTATION_KEY,
      mutationFn: sendStudentCoachMessage,
      scope: { id: 'coaching-send' },
      // Also after an answer that came too late: the server then gives the message that it has.
      retry: (failures, error) => failures < 1 && !wasRefused(error),
    })
    .execute(body);

export function refusalText(localizationKey: string | undefined, t: Translate): string {
  const fallback = t('v3.chat.attachment.uploadFailed');
  return localizationKey ? tServer(t, localizationKey, fallback) : fallback;
}

const changeRows = (change: (rows: PendingCoachSend[]) => PendingCoachSend[]) =>
  store().setPending(COACHING_THREAD_KEY, change);

function settle({ clientUuid, text }: PendingCoachSend, messageId: number): void {
  store().forgetPayload(COACHING_THREAD_KEY, clientUuid);
  // Another message of the same words is none of those up to here.
  changeRows((rows) =>
    resolvePendingSend(rows, clientUuid).map((row) =>
      row.text === text && row.after !== undefined ? { ...row, after: messageId } : row,
    ),
  );
}

/** For a message that the thread turns out to hold, though no answer has ever said so. */
export function confirmCoachSend(send: PendingCoachSend, messageId: number): void {
  session.confirmed.set(messageId, send.clientUuid);
  settle(send, messageId);
}

function fail(clientUuid: string, error: unknown): void {
  const isRefused = isAttachmentRefusedError(error);
  const key = error instanceof ApiError ? error.localizationKey : undefined;
  changeRows((rows) =>
    isRefused
      ? failPendingSend(rows, clientUuid, 'refused', refusalText(key, i18n.t))
      : failPendingSend(rows, clientUuid, 'network'),
  );
  // Only the answers may have been lost.
  if (!wasRefused(error)) void reconcileCoachThreadHead(queryClient);
}

/** Sends the message of a row, and settles the row whether or not the thread is still open. */
export async function dispatchCoachSend(send: PendingCoachSend): Promise<void> {
  const { clientUuid, text, attachments } = send;
  const { inFlight, confirmed } = session;
  if (inFlight.has(clientUuid)) return;
  inFlight.add(clientUuid);
  store().rememberPayload(COACHING_THREAD_KEY, send);

  const isSameSession = watchSession();
  try {
    const message = await postMessage(
      compact({
        client_uuid: clientUuid,
        message: text || undefined,
        attachments: attachments.length > 0 ? attachments : undefined,
      }),
    );
    if (!isSameSession()) return;
    confirmed.set(message.id, clientUuid);
    await addToCoachThread(queryClient, message);
    if (!isSameSession()) return;
    settle(send, message.id);
  } catch (error) {
    if (isSameSession()) fail(clientUuid, error);
  } finally {
    inFlight.delete(clientUuid);
  }
}

type SubmittedFile = {
  name: string;
  url?: string;
  mediaType?: string;
  size?: number;
  s3Key?: string;
};

/**
 * Takes a message from the composer: its trimmed text and the files that are stored. Gives the name
 * of its row, or nothing when there is nothing to send.
 */
export function submitCoachSend(text: string, files: readonly SubmittedFile[]): string | undefined {
  const stored = files.flatMap(({ s3Key, ...file }) => (s3Key ? [{ ...file, s3Key }] : []));
  if (!text && stored.length === 0) return undefined;

  const signature = `${text}|${stored.map(({ s3Key }) => s3Key).join(',')}`;
  const { lastSubmit } = session;
  const at = Date.now();
  if (signature === lastSubmit.signature && at - lastSubmit.at < DUPLICATE_WINDOW_MS) {
    return undefined;
  }
  session.lastSubmit = { signature, at };

  const newestPage = readCoachThread(queryClient)?.pages[0];
  const send: PendingCoachSend = {
    clientUuid: generateUUID(),
    text,
    attachments: stored.map(({ s3Key, name }) => ({ s3_key: s3Key, file_name: name || null })),
    media: stored.flatMap(({ url, name, mediaType, size }): CoachMediaEntry[] =>
      url ? [{ url, name, mediaType, size }] : [],
    ),
    status: 'sending',
    after: newestPage && (newestPage.results.at(-1)?.id ?? 0),
  };
  changeRows((rows) => addPendingSend(rows, send));
  void dispatchCoachSend(send);
  return send.clientUuid;
}

/** Sends a failed message again under its old name. One that was refused would be so again. */
export function resendCoachSend(clientUuid: string): void {
  const { byConversation, payloads } = store();
  const row = byConversation[COACHING_THREAD_KEY]?.find((one) => one.clientUuid === clientUuid);
  const payload = payloads[COACHING_THREAD_KEY]?.[clientUuid];
  if (!payload || row?.failure === 'refused') return;
  changeRows((rows) => retryPendingSend(rows, clientUuid));
  void dispatchCoachSend(payload);
}
