/*
 * Answers students' messages as Vyo, word by word and one at a time in a conversation. answer
 * claims the turn or waits for it, writes the reply, frees the turn and then goes on to a prompt,
 * a search or a tutor's solution. The turn is kept in the conversation as processing_message_uuid,
 * while turns holds the means to stop answers that wait or are being written.
 */
import type { Conversation, Message } from '../../record/conversations';
import type { Stage, Wait } from '../../stage';
import type { Answers, Next, Reply } from './answers';
import { promptOf } from './prompts';
import type { Thread } from './thread';
import type { Tutors } from './tutors';

/** In milliseconds, as the real servers take. */
const pace = { echo: 120, thinking: 1200, word: 35, next: 400 };

export type Vyo = ReturnType<typeof createVyo>;

/** The artificial tutor. It answers a conversation's messages one after the other. */
export function createVyo(stage: Stage, answers: Answers, tutors: Tutors) {
  // By the uuid of the student's message; an entry goes when its answer is finished or stopped.
  const turns = new Map<string, () => void>();
  const cancelled = new Set<string>();

  const takesTurn = (conversation: Conversation, { uuid }: Message) => {
    // Claims a free turn and leaves a taken one. If A holds it, B gets false and asks again every
    // 35 ms; once A's answer sets it to null, B's next call takes it.
    conversation.processing_message_uuid ??= uuid;
    conversation.state = 'processing';
    return conversation.processing_message_uuid === uuid;
  };

  const write = async (thread: Thread, to: Message, { text, naming }: Reply, wait: Wait) => {
    // Each chunk keeps the space before it: "Bir iki" gives "Bir" and " iki", which the app can
    // simply join. An empty text gives no chunks.
    for (const chunk of text.match(/\s*\S+/g) ?? []) {
      const student_message_uuid = to.uuid;
      thread.tell('conversation_message_chunk_generated', { student_message_uuid, chunk });
      await wait(pace.word);
    }
    const { title, unread_ai_count } = thread.conversation;
    // Setting processing_message_uuid to null is what lets a waiting message take its turn.
    thread.say('vyo', [{ type: 'text', text }], {
      state: 'idle',
      processing_message_uuid: null,
      unread_ai_count: unread_ai_count + 1,
      ...(title ? {} : naming),
    });
  };

  const goOn = (thread: Thread, next: Next) => {
    if (next === 'search') tutors.search(thread);
    else if (next === 'solve') tutors.solve(thread);
    else thread.place(promptOf(next));
  };

  const answer = (thread: Thread, message: Message) => {
    const { conversation } = thread;
    // Claimed before the first wait, so the conversation counts as processing at once. The result
    // does not matter here, as the loop below asks again.
    takesTurn(conversation, message);
    const scene = stage.play(async (wait) => {
      await wait(pace.thinking);
      while (!takesTurn(conversation, message)) await wait(pace.word);
      const reply = answers.to(conversation, message);
      await write(thread, message, reply, wait);
      // From here on, cancel says 'already_completed', though the next step is still to come.
      turns.delete(message.uuid);
      if (!reply.next) return;
      await wait(pace.next);
      goOn(thread, reply.next);
    });
    turns.set(message.uuid, scene);
  };

  const stop = (uuid: string) => {
    turns.get(uuid)?.();
    // True only if an answer was waiting or being written, which cancel relies on.
    return turns.delete(uuid);
  };

  return {
    answer,
    stop: ({ conversation }: Thread) => stop(conversation.processing_message_uuid ?? ''),

    /** An answer that was being written when the record starts goes on once the student looks. */
    resume(thread: Thread): void {
      const { messages, processing_message_uuid: uuid } = thread.conversation;
      const message = messages.find((entry) => entry.uuid === uuid);
      // Without the second test, each look at the conversation would start another answer to the
      // same message. A resumed answer begins again from its first word.
      if (message && !turns.has(message.uuid)) answer(thread, message);
    },

    cancel(thread: Thread, uuid: string): 'cancelled' | 'already_cancelled' | 'already_completed' {
      if (!stop(uuid)) return cancelled.has(uuid) ? 'already_cancelled' : 'already_completed';
      cancelled.add(uuid);
      thread.tell('conversation_message_cancelled', { student_message_uuid: uuid });
      // A message that was still waiting does not hold the turn, so cancelling it leaves the
      // answer being written, and its state, alone.
      if (thread.conversation.processing_message_uuid === uuid) {
        thread.change({ state: 'idle', processing_message_uuid: null });
      }
      return 'cancelled';
    },
  };
}
