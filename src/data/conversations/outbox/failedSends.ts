import { filterChanged } from '@/utils/mapChanged';
import type { ChatMessage } from '../chatMessage';
import { createKeptSends, isInOutbox, type QueuedSend, toQueuedSend } from './outboxStore';
import { toRow } from './queuedSends';

const MAX_SENDS = 50;

/**
 * What the student has written and the server has refused, the latest last. Its threads are kept on
 * the device as well, but as a cache, which goes when there is no room or the app has been updated.
 */
export const useFailedSends = createKeptSends('failed-sends');

const isOf = (conversationUuid: string) => (send: QueuedSend) =>
  send.conversationUuid === conversationUuid;

/** A first message that is sent again comes to the outbox only once the server was asked about it. */
const hasFailed = ({ id, sendStatus, retryContext }: ChatMessage) =>
  sendStatus === 'failed' ||
  (sendStatus === 'pending' && retryContext?.createConversation && !isInOutbox(id));

/** Keeps the failed messages of a thread in place of those that it had before. */
export function keepFailedSends(conversationUuid: string, messages: readonly ChatMessage[]): void {
  const { sends } = useFailedSends.getState();
  const failed = messages.filter(hasFailed).flatMap(({ retryContext }) =>
    // A prompt whose answer is lost is asked again.
    retryContext?.choices ? [] : (toQueuedSend(retryContext) ?? []),
  );
  if (failed.length === 0 && !sends.some(isOf(conversationUuid))) return;
  const others = sends.filter((send) => !isOf(conversationUuid)(send));
  useFailedSends.setState({ sends: [...others, ...failed].slice(-MAX_SENDS) });
}

/** The server has some of them after all. */
export function forgetFailedSends(storedIds: ReadonlySet<string>): void {
  const { sends } = useFailedSends.getState();
  const left = filterChanged(sends, ({ messageUuid }) => !storedIds.has(messageUuid));
  if (left !== sends) useFailedSends.setState({ sends: left });
}

export const failedMessagesOf = (conversationUuid: string): ChatMessage[] =>
  useFailedSends
    .getState()
    .sends.filter((send) => isOf(conversationUuid)(send) && !isInOutbox(send.messageUuid))
    .map((send) => ({ ...toRow(send), sendStatus: 'failed', retryContext: send }));
