import { onSessionEnd } from '@/api/session/sessionEnd';
import { useChatStore } from '@/data/conversations/chatStore';
import { shouldEnterThinking } from '@/data/conversations/expertTurn';
import { removeStreamingRow, type Thread } from './thread';

type Stream = {
  conversationUuid: string | null;
  /** The student's message that is being answered. */
  messageUuid: string | null;
};

const NO_STREAM: Stream = { conversationUuid: null, messageUuid: null };

/** One answer streams at a time in the whole app. */
let stream = NO_STREAM;

onSessionEnd('streamed answers', () => {
  stream = NO_STREAM;
});

/** Whether the answer that is being streamed is one of this thread's. */
export const isStreamingInto = ({ conversationUuid }: Thread): boolean =>
  chat().isStreaming && stream.conversationUuid === conversationUuid;

/** The student's message whose answer is being written or awaited. */
export function questionOf(thread: Thread): string | null {
  const owner = isStreamingInto(thread) ? stream.messageUuid : null;
  return (
    owner ?? chat().getGeneration(thread.conversationUuid ?? '')?.processingMessageUuid ?? null
  );
}

/** Leaves the stream of another conversation alone. */
function clearStreamOf(conversationUuid: string): void {
  if (stream.conversationUuid === conversationUuid) chat().clearStreamingMessage();
}

const chat = () => useChatStore.getState();

export const isLiveSession = ({ conversationUuid }: Thread) =>
  !shouldEnterThinking(chat().getConversationComponent(conversationUuid ?? '')?.subtype);

/** Awaits an answer. An open turn keeps waiting for the message that opened it. */
export function armTurn(thread: Thread, messageUuid?: string): void {
  const { conversationUuid, store } = thread;
  if (!conversationUuid || isLiveSession(thread)) return;
  store.setState({ loading: true });
  chat().setChatStatus(conversationUuid, 'thinking');
  const isPinned = chat().getGeneration(conversationUuid)?.processingMessageUuid;
  if (messageUuid && !isPinned) chat().setProcessingMessageUuid(conversationUuid, messageUuid);
}

export function releaseTurn(thread: Thread, { clearStream = false } = {}): void {
  const { conversationUuid, store } = thread;
  store.setState({ loading: false });
  if (!conversationUuid) return;
  if (clearStream) clearStreamOf(conversationUuid);
  chat().resetGeneration(conversationUuid);
}

/** Ends the turn, and takes a half-written answer off the screen. */
export function endTurn(thread: Thread): void {
  releaseTurn(thread, { clearStream: true });
  removeStreamingRow(thread);
}

/** Whether a turn that is open waits for the answer to this very message. */
export const isTurnOf = (thread: Thread, messageUuid: string): boolean =>
  (questionOf(thread) ?? messageUuid) === messageUuid;

/** Nobody will answer a message. The answer to another goes on. */
export function endTurnOf(thread: Thread, messageUuid: string): void {
  if (isTurnOf(thread, messageUuid)) endTurn(thread);
}

export function releaseThinkingTurn(thread: Thread): void {
  const status = chat().getGeneration(thread.conversationUuid ?? '')?.status;
  if (status === 'thinking' && !isStreamingInto(thread)) releaseTurn(thread);
}

/** Parts of the answer may be missed: only its final form is of interest from here on. */
export function abandonStream(thread: Thread): void {
  const { conversationUuid } = thread;
  thread.writtenFor = null;
  if (!conversationUuid || !isStreamingInto(thread)) return;
  chat().clearStreamingMessage();
  removeStreamingRow(thread);
  chat().setChatStatus(conversationUuid, 'thinking');
}

/** Makes the stream that of another answer. Gives the text that an unfinished one has left behind. */
export function takeStream(conversationUuid: string, messageUuid: string | null): string {
  if (stream.conversationUuid === conversationUuid && stream.messageUuid === messageUuid) return '';
  const { streamingText } = chat();
  chat().clearStreamingMessage();
  stream = { conversationUuid, messageUuid };
  return streamingText;
}
