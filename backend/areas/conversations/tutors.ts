/*
 * Plays the human tutors as timed scenes: solving a question on a card, finding a tutor, and
 * talking live. A search waits and then becomes a session; a question's card moves from searching
 * through solving to its solution, and a prompt for feedback follows. The map running holds the
 * latest scene of a conversation, and a new scene stops the one before it.
 */
import { randomUUID } from 'node:crypto';
import {
  type Component,
  type Conversation,
  defaultComposer,
  type Message,
} from '../../record/conversations';
import type { Stage, Wait } from '../../stage';
import type { Answers } from './answers';
import { cardStateOf } from './preview';
import { promptOf } from './prompts';
import type { Thread } from './thread';

const SECOND = 1000;

const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60 * SECOND).toISOString();

/**
 * The given params come after the fresh ones, so a cancelled search keeps its id and times, and
 * outcome comes last, so it wins over an older one. Without arguments this is a new search with
 * ten minutes to run.
 */
const searchFor = (outcome?: 'cancelled', params?: Component['params']): Component => ({
  type: 'message_composer',
  subtype: 'followup_controller',
  state: 'idle',
  params: {
    search_id: randomUUID(),
    last_search_started_at: inMinutes(0),
    expires_at: inMinutes(10),
    ...params,
    outcome,
  },
});

const liveSession = (): Component => ({
  type: 'message_composer',
  subtype: 'live_session_composer',
  state: 'idle',
  params: { session_started_at: inMinutes(0), session_ends_at: inMinutes(30) },
});

const greeting = 'Merhaba! Soruna baktım. Hangi adımda takıldın?';

const replies = [
  'Güzel, doğru yerdesin. Bir sonraki adımda ne yapardın?',
  'Evet, tam olarak öyle. Şimdi bunu sorudaki sayılarla dener misin?',
  'Burada çoğu kişi takılıyor. Önce verilenleri yan yana yaz, sonra tekrar bak.',
  'Çok iyi! Sonucu bir de tersten kontrol et, için rahat etsin.',
];

export type Tutors = ReturnType<typeof createTutors>;

/** The human tutors: they solve photographed questions and talk with students live. */
export function createTutors(stage: Stage, answers: Answers) {
  // Entries stay after a scene has ended, so has tells whether anything was begun or stopped here,
  // not whether it still runs.
  const running = new Map<Conversation, () => void>();

  const begin = ({ conversation }: Thread, stop: () => void) => {
    // The old scene stops before the new one is noted; otherwise two would speak in one
    // conversation.
    running.get(conversation)?.();
    running.set(conversation, stop);
  };
  const play = (thread: Thread, scene: (wait: Wait) => Promise<void>) =>
    begin(thread, stage.play(scene));
  // Leaves an entry that does nothing, so a later resume does not bring the stopped scene back.
  const stop = (thread: Thread) => begin(thread, () => {});

  const say = (thread: Thread, text: string) =>
    thread.say('tutor', [{ type: 'text', text }], {
      unread_expert_count: thread.conversation.unread_expert_count + 1,
    });

  const separate = (thread: Thread, kind: 'start' | 'end') =>
    thread.say('system', [{ type: 'session_separator', params: { kind } }]);

  const startSession = (thread: Thread) =>
    play(thread, async (wait) => {
      separate(thread, 'start');
      thread.place(liveSession());
      await wait(3 * SECOND);
      say(thread, greeting);
    });

  const awaitTutor = (thread: Thread) =>
    play(thread, async (wait) => {
      await wait(8 * SECOND);
      // Stops the scene it is called from, through begin, so it has to be the last step.
      startSession(thread);
    });

  /** The card of a question: a tutor is sought, solves, has solved. */
  const moveOn = async (thread: Thread, card: Message, wait: Wait) => {
    const { conversation } = thread;
    const { card: solution, naming } = answers.questionOf(conversation);
    // A card found in 'solving' skips this step and waits only the last 10 seconds. From solve on,
    // the whole way takes 1 + 5 + 10 = 16 seconds.
    if (cardStateOf(card) === 'searching') {
      await wait(5 * SECOND);
      // A title that the conversation already has is kept; the naming only fills an empty one.
      thread.updateCard(card, { state: 'solving' }, conversation.title ? {} : naming);
    }
    await wait(10 * SECOND);
    thread.updateCard(card, solution, {
      unread_expert_count: conversation.unread_expert_count + 1,
    });
    thread.place(promptOf('solutionFeedback'));
  };

  return {
    startSession,
    stop,

    search(thread: Thread): void {
      thread.place(searchFor());
      awaitTutor(thread);
    },

    solve: (thread: Thread) =>
      play(thread, async (wait) => {
        await wait(SECOND);
        const widget = {
          widget_uuid: randomUUID(),
          widget_name: 'tutor_answer',
          widget_version: 1,
        };
        const params = { state: 'searching' };
        // Said without raising the unread count; that happens once, when the solution is on the
        // card.
        const card = thread.say('vyo', [{ type: 'widget', ...widget, params }]);
        await moveOn(thread, card, wait);
      }),

    reply: (thread: Thread) =>
      play(thread, async (wait) => {
        await wait(4 * SECOND);
        // The greeting counts too, so after it replies[1] comes first, and with four tutor
        // messages 4 % 4 leads back to replies[0]. A student who writes before the greeting stops
        // it and gets replies[0]. Messages sent within the 4 seconds restart the wait, so a quick
        // series gets one reply.
        const said = thread.conversation.messages.filter(({ sender }) => sender === 'tutor').length;
        say(thread, replies[said % replies.length] ?? greeting);
      }),

    /** What a tutor had begun when the record starts goes on once the student looks. */
    resume(thread: Thread): void {
      // Keeps a second look at the conversation from starting the same work again.
      if (running.has(thread.conversation)) return;
      const { subtype, params } = thread.composer();
      const card = thread.conversation.messages.find((message) =>
        ['searching', 'solving'].includes(cardStateOf(message) ?? ''),
      );
      // A search without an outcome is still open and waits its full 8 seconds anew. One that was
      // cancelled stays as it is.
      if (subtype === 'followup_controller' && !params?.outcome) awaitTutor(thread);
      else if (card) play(thread, (wait) => moveOn(thread, card, wait));
    },

    cancelSearch(thread: Thread): void {
      stop(thread);
      // Hands over the params in place, so that the cancelled search keeps its search_id.
      thread.place(searchFor('cancelled', thread.composer().params));
    },

    close: (thread: Thread) => thread.place(defaultComposer),

    endSession(thread: Thread): void {
      // Stopped first, so no reply still to come lands behind the closing separator.
      stop(thread);
      separate(thread, 'end');
      thread.place(promptOf('sessionFeedback'));
    },
  };
}
