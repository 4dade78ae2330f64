/*
 * Joins the parts of the conversation area and serves lists, folders and single conversations
 * itself. One set of inboxes and one tutoring are made here and handed to the message, followup,
 * consent and door parts, so they share the same running answers. A handler finds its thread or
 * record through the inboxes, changes it, and lets tutoring start or stop whoever answers.
 */
import type { Context } from 'hono';
import { optional } from 'valibot';
import { anyRecord, readBody, refuse, text, wholeNumber } from '../../answers';
import { type Conversation, newConversation } from '../../record/conversations';
import type { Area } from '../../world';
import { consent, refuseWithoutConsent } from './consent';
import { conversationDoors } from './doors';
import { followup } from './followup';
import { createInboxes } from './inboxes';
import { pageOf } from './lists';
import { messages, receive } from './messages';
import { createTutoring } from './tutoring';

/**
 * Messages have their own paged route, so they are left out here, together with the tags.
 */
const answerOf = ({ messages: _, tags: __, ...conversation }: Conversation) => conversation;

/** Conversations with Vyo and with tutors, and the lists that they stand in. */
export const conversations: Area = (api, world, doors) => {
  const inboxes = createInboxes(world);
  const tutoring = createTutoring(world.stage);
  const { open, find } = inboxes;

  const page = (c: Context, rows: Conversation[]) => {
    const { results, next_cursor } = pageOf(rows, c.req.query());
    return c.json({ results: results.map(answerOf), next_cursor });
  };

  api.get('/api/vyo/v2/conversations', (c) => page(c, open(c).record.conversations));
  api.get('/api/vyo/v2/conversations/favourites', (c) => {
    const rows = open(c).record.conversations;
    return page(
      c,
      rows.filter((row) => row.is_favourite),
    );
  });
  api.get('/api/vyo/v2/conversations/top-tags', (c) => {
    const { conversations: rows, tags } = open(c).record;
    // A tag counts once for each conversation that carries it. toSorted returns a copy, so the
    // order in the record stays.
    const uses = (id: number) => rows.filter((row) => row.tags.includes(id)).length;
    return c.json({ results: tags.toSorted((one, other) => uses(other.id) - uses(one.id)) });
  });

  api.get('/api/vyo/v2/folders', (c) => c.json({ results: open(c).record.folders }));
  api.post('/api/vyo/v2/folders', async (c) => {
    const { folders } = open(c).record;
    const { name } = await readBody(c, { name: text });
    // Without folders the first id is 301; with 301 and 305 the next one is 306.
    const folder = { id: Math.max(300, ...folders.map(({ id }) => id)) + 1, name };
    folders.push(folder);
    return c.json(folder, 201);
  });

  /** Sent again after a lost answer, a conversation and its first message are kept once. */
  api.post('/api/vyo/v2/conversations', async (c) => {
    const { record: student, thread } = open(c);
    const { uuid, agent_identifier, message } = await readBody(c, {
      uuid: text,
      agent_identifier: text,
      message: optional(anyRecord),
    });
    refuseWithoutConsent(student);
    // The uuid comes from the client, which is how a repeated request finds the conversation it
    // made before.
    let conversation = student.conversations.find((row) => row.uuid === uuid);
    if (!conversation) {
      conversation = newConversation(uuid, agent_identifier);
      student.conversations.push(conversation);
      // Only a new conversation without a message gets the opening prompt; with one, receive
      // starts the answer at once.
      if (!message) tutoring.begin(thread(conversation));
    }
    // Runs for a known conversation too: receive drops a message it already has, and adds one that
    // did not arrive the first time.
    if (message) receive(thread(conversation), message, tutoring);
    return c.json({ uuid }, 201);
  });

  const path = '/api/vyo/v2/conversations/:uuid';

  api.get(path, (c) => {
    const thread = find(c);
    // Reading a conversation also restarts an answer or a tutor's work that the record holds as
    // unfinished.
    tutoring.resume(thread);
    return c.json(answerOf(thread.conversation));
  });
  api.patch(path, async (c) => {
    const { conversation, change } = find(c);
    const fields = await readBody(c, { title: optional(text), emoji: optional(text) });
    const { title = conversation.title, emoji = conversation.emoji } = fields;
    // The new modified_at moves the conversation to the top of the list. The small changes further
    // down leave it out, so marking as read or archiving does not reorder rows.
    change({ title, emoji, modified_at: new Date().toISOString() });
    return c.json(answerOf(conversation));
  });
  api.delete(path, (c) => {
    const thread = find(c);
    const { conversations: rows } = open(c).record;
    // Both lookups must give the same array: an index of -1 would make splice remove the last row.
    rows.splice(rows.indexOf(thread.conversation), 1);
    tutoring.leave(thread);
    return c.body(null, 204);
  });

  // Takes a function and not an object, so that the time of archiving is read at each request and
  // not once when the routes are set up.
  const changing = (changes: () => Partial<Conversation>) => (c: Context) => {
    find(c).change(changes());
    return c.body(null, 204);
  };
  const now = () => new Date().toISOString();
  api.put(
    `${path}/favourite`,
    changing(() => ({ is_favourite: true })),
  );
  api.delete(
    `${path}/favourite`,
    changing(() => ({ is_favourite: false })),
  );
  api.post(
    `${path}/archive`,
    changing(() => ({ archived_at: now() })),
  );
  api.post(
    `${path}/restore`,
    changing(() => ({ archived_at: null })),
  );
  api.post(
    `${path}/read`,
    changing(() => ({ unread_ai_count: 0, unread_expert_count: 0 })),
  );
  api.delete(
    `${path}/folder`,
    changing(() => ({ folder: null })),
  );
  api.put(`${path}/folder`, async (c) => {
    const { change } = find(c);
    const { folder_id } = await readBody(c, { folder_id: wholeNumber });
    const folder = open(c).record.folders.find(({ id }) => id === folder_id);
    if (!folder) return refuse(404, 'folder_not_found', 'There is no such folder.');
    // The whole folder is kept on the conversation, and the folder_id filter of the lists reads
    // its id from there.
    change({ folder });
    return c.body(null, 204);
  });

  messages(api, inboxes, tutoring);
  followup(api, inboxes, tutoring);
  consent(api, inboxes);
  conversationDoors(doors, world, inboxes, tutoring);
};
