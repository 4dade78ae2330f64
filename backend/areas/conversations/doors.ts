import { randomUUID } from 'node:crypto';
import type { Hono } from 'hono';
import { boolean, nullable, optional, picklist } from 'valibot';
import { anyRecord, readBody, text, wholeNumber } from '../../answers';
import { type Conversation, newConversation } from '../../record/conversations';
import type { World } from '../../world';
import type { Inboxes } from './inboxes';
import { promptOf } from './prompts';
import type { Tutoring } from './tutoring';

const HOUR = 3_600_000;

const subtypes = [
  'default_composer',
  'choice_prompter',
  'live_session_composer',
  'followup_controller',
] as const;

/** A copy under a new name that was last used some hours ago. */
function copy(source: Conversation, hoursAgo: number): Conversation {
  const uuid = randomUUID();
  const time = new Date(Date.now() - hoursAgo * HOUR).toISOString();
  return {
    ...source,
    uuid,
    created_at: time,
    modified_at: time,
    messages: source.messages.map((message) => ({
      ...message,
      uuid: randomUUID(),
      conversation_uuid: uuid,
    })),
  };
}

/** Puts a student's conversations into a state that takes long to reach by hand. */
export function conversationDoors(
  doors: Hono,
  { accounts }: World,
  inboxes: Inboxes,
  tutoring: Tutoring,
): void {
  const inboxOf = (handle = 'student') => inboxes.of(accounts.named(handle));
  const account = optional(text);

  doors.post('/consent', async (c) => {
    const body = await readBody(c, { accepted: nullable(boolean()), account });
    inboxOf(body.account).record.isDisclaimerAccepted = body.accepted;
    return c.body(null, 204);
  });

  doors.post('/answer', async (c) => {
    tutoring.dictate((await readBody(c, { text })).text);
    return c.body(null, 204);
  });

  /** Fills the inbox up to a number of conversations. */
  doors.post('/inbox', async (c) => {
    const body = await readBody(c, { conversations: wholeNumber, account });
    const { conversations: rows } = inboxOf(body.account).record;
    const sources = rows.filter(({ state, archived_at }) => state === 'idle' && !archived_at);
    for (let number = rows.length; number < body.conversations; number += 1) {
      const source = sources[number % sources.length] ?? newConversation('', 'vyo_chat');
      rows.push(copy({ ...source, title: `${source.title} ${number}` }, 24 * 30 + number));
    }
    return c.body(null, 204);
  });

  /** Adds a conversation with a number of messages. */
  doors.post('/thread', async (c) => {
    const body = await readBody(c, { messages: wholeNumber, account });
    const { conversations: rows } = inboxOf(body.account).record;
    const said = rows.flatMap(({ agent_identifier: agent, messages }) =>
      agent === 'vyo_chat' ? messages : [],
    );
    const messages = Array.from({ length: body.messages }, (_, index) => said[index % said.length]);
    const thread = copy(
      {
        ...newConversation('', 'vyo_chat'),
        title: `${body.messages} mesajlık sohbet`,
        emoji: '🧵',
        messages: messages.flatMap((message) => message ?? []),
      },
      0,
    );
    rows.push(thread);
    return c.json({ uuid: thread.uuid });
  });

  /**
   * Puts something in the place of the message field. With `params` it stays as it is; without
   * them it begins as it does in life, and a tutor who is sought is found.
   */
  doors.post('/composer', async (c) => {
    const { conversation, subtype, state, params, ...body } = await readBody(c, {
      conversation: text,
      subtype: picklist([...subtypes]),
      state: optional(picklist(['idle', 'disabled'])),
      params: optional(anyRecord),
      account,
    });
    const thread = inboxOf(body.account).find(conversation);
    if (params || state || subtype === 'default_composer') {
      const type = 'message_composer';
      tutoring.tutors.stop(thread);
      thread.place({ type, subtype, state: state ?? 'idle', params: params ?? null });
    } else if (subtype === 'choice_prompter') thread.place(promptOf('topic'));
    else if (subtype === 'followup_controller') tutoring.tutors.search(thread);
    else tutoring.tutors.startSession(thread);
    return c.body(null, 204);
  });
}
