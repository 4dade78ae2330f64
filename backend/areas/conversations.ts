/*
 * Keeps conversations in memory, one list per account, and lets a student open them, read them and
 * add messages. The routes look only in the list of the account that asks, so a uuid from another
 * account isn't found. Both ways of posting a message go through `addMessage`, which keeps the
 * preview and the modified time in step with the thread.
 */
import type { Account } from '../accounts';
import { anyText, list, optional, readBody, record, refuse, text } from '../answers';
import type { Area } from '../world';

type Conversation = {
  uuid: string;
  title: string;
  emoji: string;
  agent_identifier: string;
  category: 'qa' | 'other';
  created_at: string;
  modified_at: string;
  last_message: { text: string } | null;
  is_favourite: boolean;
  archived_at: string | null;
  folder: null;
  unread_ai_count: number;
  unread_expert_count: number;
  messages: { uuid: string; text: string }[];
};

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

/**
 * `more` is spread last, so it wins over the defaults, including the category that is derived from
 * the agent.
 */
const create = (
  uuid: string,
  agent: string,
  time: string,
  more: Partial<Conversation> = {},
): Conversation => ({
  uuid,
  title: '',
  emoji: '',
  agent_identifier: agent,
  category: agent === 'vyo_qa' ? 'qa' : 'other',
  created_at: time,
  modified_at: time,
  last_message: null,
  is_favourite: false,
  archived_at: null,
  folder: null,
  unread_ai_count: 0,
  unread_expert_count: 0,
  messages: [],
  ...more,
});

/**
 * A function rather than a constant, so that the times count back from the moment of the call and
 * the objects, which are changed later, are new.
 */
const seeds = (): Conversation[] => [
  create('0b1f6a52-6c1e-4b0e-9a55-3f1f5a1d0001', 'vyo_chat', hoursAgo(2), {
    title: 'Türevin geometrik yorumu',
    emoji: '📈',
    last_message: { text: 'Teğetin eğimi, o noktadaki türevin değeridir.' },
    unread_ai_count: 1,
  }),
  create('0b1f6a52-6c1e-4b0e-9a55-3f1f5a1d0002', 'vyo_qa', hoursAgo(26), {
    title: 'Eğik düzlemde sürtünme kuvveti ve ivmenin birlikte sorulduğu AYT fizik sorusu',
    emoji: '🧲',
    last_message: { text: 'Önce cisme etki eden kuvvetleri çizelim.' },
    is_favourite: true,
  }),
];

/** Conversations with the tutor. */
export const conversations: Area = (api, { accounts, sessions }) => {
  const byOwner = new Map<Account, Conversation[]>();
  const student = accounts.withHandle('student');
  if (student) byOwner.set(student, seeds());

  // The empty list is stored on first use; otherwise a conversation put into it would be gone at
  // the next request.
  const ownedBy = (account: Account) => {
    const owned = byOwner.get(account) ?? [];
    byOwner.set(account, owned);
    return owned;
  };
  const find = (account: Account, uuid: string) =>
    ownedBy(account).find((conversation) => conversation.uuid === uuid) ??
    refuse(404, 'conversation_not_found', 'There is no such conversation.');
  // Takes the messages out of what is sent, so of the thread itself a client sees only
  // `last_message`.
  const answer = ({ messages: _, ...conversation }: Conversation) => conversation;

  /** A message that is sent again after a lost answer is kept once. */
  const addMessage = (conversation: Conversation, message: { uuid: string; text: string }) => {
    // Leaving here also keeps the preview and the modified time, so a late repeat of an old
    // message doesn't push aside a newer one.
    if (conversation.messages.some(({ uuid }) => uuid === message.uuid)) return;
    conversation.messages.push(message);
    conversation.last_message = { text: message.text };
    conversation.modified_at = new Date().toISOString();
  };

  api.post('/api/vyo/v2/conversations', async (c) => {
    const owned = ownedBy(sessions.accountOf(c));
    const body = await readBody(c, {
      uuid: text,
      agent_identifier: text,
      message: optional(record),
    });
    // A known uuid gives the conversation that is there, with the agent it was created with, so a
    // repeated request adds no second one. New conversations go to the front of the list.
    let conversation = owned.find(({ uuid }) => uuid === body.uuid);
    if (!conversation) {
      conversation = create(body.uuid, body.agent_identifier, new Date().toISOString());
      owned.unshift(conversation);
    }
    // A conversation may be opened without a message. One that lacks a uuid is passed over, since
    // repeats are recognised by it.
    if (text(body.message?.uuid)) {
      addMessage(conversation, { uuid: body.message.uuid, text: String(body.message.text ?? '') });
    }
    return c.json(answer(conversation), 201);
  });

  api.get('/api/vyo/v2/conversations/:uuid', (c) =>
    c.json(answer(find(sessions.accountOf(c), c.req.param('uuid')))),
  );

  api.post('/api/vyo/v2/conversations/:uuid/send_message', async (c) => {
    const conversation = find(sessions.accountOf(c), c.req.param('uuid'));
    const body = await readBody(c, {
      uuid: text,
      text: optional(anyText),
      attachments: optional(list),
      choices: optional(list),
    });
    addMessage(conversation, { uuid: body.uuid, text: body.text ?? '' });
    return c.json({ uuid: body.uuid }, 201);
  });
};
