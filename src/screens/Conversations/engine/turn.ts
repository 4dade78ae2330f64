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

type Abandoned = {
  /** The student's message that is being answered. */
  messageUuid: string;
  hasBegun: boolean;
};

/**
 * One answer streams at a time in the whole app. Both records outlive the thread: who comes back in
 * the middle of an answer must not see its second half as if it were the whole.
 */
let stream = NO_STREAM;
const abandoned = new Map<string, Abandoned>();
onSessionEnd('streamed answers', () => {
  stream = NO_STREAM;
  abandoned.clear();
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
  abandoned.delete(conversationUuid);
  chat().resetGeneration(conversationUuid);
}

/** Ends the turn, and takes a half-written answer off the screen. */
export function endTurn(thread: Thread): void {
  releaseTurn(thread, { clearStream: true });
  removeStreamingRow(thread);
}

export function releaseThinkingTurn(thread: Thread): void {
  const status = chat().getGeneration(thread.conversationUuid ?? '')?.status;
  if (status === 'thinking' && !isStreamingInto(thread)) releaseTurn(thread);
}

/** Parts of the answer may have been missed: only its final form is of interest from here on. */
export function abandonStream(thread: Thread): void {
  const { conversationUuid } = thread;
  if (!conversationUuid || !isStreamingInto(thread)) return;
  const { messageUuid } = stream;
  chat().clearStreamingMessage();
  if (messageUuid) abandoned.set(conversationUuid, { messageUuid, hasBegun: true });
  stream = NO_STREAM;
  removeStreamingRow(thread);
  chat().setChatStatus(conversationUuid, 'thinking');
}

/** Nobody listens for a while: an answer that is awaited may begin unheard. */
export function stopListening(thread: Thread): void {
  const { conversationUuid } = thread;
  const messageUuid = questionOf(thread);
  if (!conversationUuid || !messageUuid || isStreamingInto(thread)) return;
  if (abandoned.get(conversationUuid)?.messageUuid === messageUuid) return;
  abandoned.set(conversationUuid, { messageUuid, hasBegun: false });
}

/** The server begins to work on an answer: nothing of it has been missed. */
export function hearBeginning(conversationUuid: string, messageUuid: string | undefined): void {
  const left = abandoned.get(conversationUuid);
  if (left?.messageUuid === messageUuid && !left?.hasBegun) abandoned.delete(conversationUuid);
}

/** Awaits an answer that the server is at work on already. */
export function joinTurn(thread: Thread, messageUuid: string): void {
  const { conversationUuid } = thread;
  if (!conversationUuid) return;
  if (questionOf(thread) !== messageUuid) {
    abandoned.set(conversationUuid, { messageUuid, hasBegun: true });
  }
  armTurn(thread, messageUuid);
}

/** Whether a part of an answer is to be left out; one of a newer answer ends the neglect. */
export function isAbandoned(conversationUuid: string, messageUuid: string | null): boolean {
  const left = abandoned.get(conversationUuid);
  if (left === undefined) return false;
  if (left.messageUuid === messageUuid) return true;
  abandoned.delete(conversationUuid);
  return false;
}

/** Makes the stream that of another answer. Gives the text that an unfinished one has left behind. */
export function takeStream(conversationUuid: string, messageUuid: string | null): string {
  if (stream.conversationUuid === conversationUuid && stream.messageUuid === messageUuid) return '';
  const { streamingText } = chat();
  chat().clearStreamingMessage();
  stream = { conversationUuid, messageUuid };
  return streamingText;
}
