import { useLayoutEffect, useRef } from 'react';
import { decodeText } from '@/utils/decodeText';
import type { CoachMessage, CoachMessagePage } from '../coachMessages';
import {
  COACHING_THREAD_KEY,
  type PendingCoachSend,
  useCoachingPendingSendsStore,
} from '../pendingSendsStore';
import {
  confirmCoachSend,
  confirmedIdFor,
  isBeingSent,
  resendCoachSend,
  saysTheSame,
} from './coachSends';

function holdsItsFiles({ contents }: CoachMessage, { attachments }: PendingCoachSend): boolean {
  const links = contents.flatMap((part) =>
    part.type === 'attachment' ? decodeText(part.url) : [],
  );
  return (
    links.length === attachments.length &&
    attachments.every(({ s3_key }) => links.some((link) => link.includes(s3_key)))
  );
}

/**
 * Lets go of messages that count as failed though the thread holds them: the server had taken them,
 * and its answers were lost. The thread doesn't say under which name a message was sent, so its words
 * and files have to tell. They can't for one that was written before the thread was there: it is sent
 * once more, and the server knows it by its name.
 */
export function useArrivedSends(pages: readonly CoachMessagePage[] | undefined): void {
  const sends = useCoachingPendingSendsStore(
    ({ byConversation }) => byConversation[COACHING_THREAD_KEY],
  );
  /** What was sent once more, with the newest message that the thread held then. */
  const sentAgain = useRef(new Map<string, number>());
  useLayoutEffect(() => {
    if (!pages || !sends) return;
    for (const send of sends) {
      const { clientUuid, failure, after = sentAgain.current.get(clientUuid) } = send;
      if (failure !== 'network') continue;
      if (after === undefined) {
        sentAgain.current.set(clientUuid, pages[0]?.results.at(-1)?.id ?? 0);
        resendCoachSend(clientUuid);
        continue;
      }
      const arrived = pages
        .flatMap(({ results }) => results)
        .find(
          (message) =>
            message.id > after &&
            saysTheSame(message, send) &&
            holdsItsFiles(message, send) &&
            !confirmedIdFor(message.id) &&
            !isBeingSent(message),
        );
      if (arrived) confirmCoachSend(send, arrived.id);
    }
  }, [pages, sends]);
}
