import { useEffect } from 'react';
import { onSessionEnd } from '@/api/session/sessionEnd';
import type { SocketStatus, SocketSubscribe } from '@/api/socket/events';
import { asText } from '@/utils/jsonObject';
import { endTogether } from '@/utils/signal';

/**
 * Whether the answers to the student's messages have begun. The beginning of any other may have been
 * missed.
 */
const hasBegun = new Map<string, boolean>();

onSessionEnd('beginnings of answers', () => hasBegun.clear());

/** Nothing has been written yet of the answer to a message. */
export function expectAnswer(messageUuid: string | undefined): void {
  if (messageUuid && !hasBegun.has(messageUuid)) hasBegun.set(messageUuid, false);
}

/** Remembers that a part of an answer has come, and tells whether it was the first. */
export function noteAnswerPart(messageUuid: string): boolean {
  const isFirst = hasBegun.get(messageUuid) === false;
  hasBegun.set(messageUuid, true);
  return isFirst;
}

/** Hears answers begin, also while their threads are closed. */
export function useAnswerBeginnings(subscribe: SocketSubscribe, status: SocketStatus): void {
  useEffect(
    () =>
      endTogether(
        subscribe('vyo', 'conversation_message_server_processing', (payload) =>
          expectAnswer(asText(payload.student_message_uuid)),
        ),
        subscribe('vyo', 'conversation_message_chunk_generated', (payload) => {
          const messageUuid = asText(payload.student_message_uuid);
          // Afterwards: to an open thread the part must be the first still.
          if (messageUuid) queueMicrotask(() => noteAnswerPart(messageUuid));
        }),
      ),
    [subscribe],
  );
  // Any answer may have begun while there was no connection.
  useEffect(() => {
    if (status !== 'open') return;
    for (const [messageUuid, begun] of hasBegun) if (!begun) hasBegun.delete(messageUuid);
  }, [status]);
}
