/*
 * Decides who answers a student, Vyo or a tutor, and holds the one set of answers, tutors and Vyo
 * that all conversations share. take starts the answer first and shows the student's own message
 * shortly after. resume and leave pass to both sides, to go on with unfinished work or to stop it.
 */
import { type Conversation, defaultComposer, type Message } from '../../record/conversations';
import type { Stage } from '../../stage';
import { createAnswers } from './answers';
import { promptOf } from './prompts';
import type { Thread } from './thread';
import { createTutors } from './tutors';
import { createVyo } from './vyo';

/** Until a message that was sent comes back over the socket. */
const ECHO = 120;

/**
 * A wish for an expert counts only with the agent 'vyo_qa'; elsewhere Vyo answers.
 */
const isForTutor = ({ agent_identifier: agent }: Conversation, { message_metadata }: Message) =>
  agent === 'vyo_qa' && message_metadata.answer_type === 'expert';

export type Tutoring = ReturnType<typeof createTutoring>;

/** Sees to it that whoever is meant answers a student. */
export function createTutoring(stage: Stage) {
  const answers = createAnswers();
  const tutors = createTutors(stage, answers);
  const vyo = createVyo(stage, answers, tutors);

  return {
    tutors,
    cancel: vyo.cancel,
    dictate: answers.dictate,

    begin(thread: Thread): void {
      if (thread.conversation.agent_identifier === 'vyo_socratic') thread.place(promptOf('topic'));
    },

    take(thread: Thread, message: Message, changes: Partial<Conversation>): void {
      const { conversation } = thread;
      const { subtype } = thread.composer();
      // An unfinished answer from the record may still hold the turn with nobody writing it.
      // Without this the new message would wait for that turn without end.
      vyo.resume(thread);
      if (subtype === 'choice_prompter') thread.place(defaultComposer);

      if (subtype === 'live_session_composer') tutors.reply(thread);
      else if (isForTutor(conversation, message)) tutors.solve(thread);
      else vyo.answer(thread, message);

      stage.play(async (wait) => {
        await wait(ECHO);
        // Read after the wait. vyo.answer has set 'processing' by then, so the apps learn of the
        // message and the state together.
        const { state, processing_message_uuid } = conversation;
        if (state === 'processing') {
          thread.tell('conversation_message_server_processing', {
            student_message_uuid: message.uuid,
          });
        }
        thread.show(message, { state, processing_message_uuid, ...changes });
      });
    },

    /** Nobody goes on in a conversation that is no more. */
    leave(thread: Thread): void {
      vyo.stop(thread);
      tutors.stop(thread);
    },

    resume(thread: Thread): void {
      vyo.resume(thread);
      tutors.resume(thread);
    },
  };
}
