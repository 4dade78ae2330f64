/*
 * Takes in what a student sends and serves a conversation's messages, cancelling and feedback.
 * receive is the common way in for a message, also for a new conversation and a closed tutor
 * search: it checks the body, stores the message, derives the question's fields and hands all to
 * tutoring. It tells the apps nothing itself; that happens in tutoring.take.
 */
import type { Hono } from 'hono';
import { optional, picklist, string } from 'valibot';
import { anyRecord, checkFields, list, readBody, refuse, text } from '../../answers';
import type { Conversation } from '../../record/conversations';

import { refuseWithoutConsent } from './consent';
import type { Inboxes } from './inboxes';
import type { NewPart, Thread } from './thread';
import type { Tutoring } from './tutoring';

const PAGE = 20;

const isPicture = (name: string) => /\.(png|jpe?g|gif|webp|heic|svg)$/i.test(name);

function attachmentPart(attachment: unknown): NewPart {
  const { s3_key, file_name } = checkFields(attachment, { s3_key: text, file_name: text });
  const type = isPicture(file_name) ? 'image' : 'attachment';
  // A question of a test names its picture by the whole address.
  const address = /^https?:/.test(s3_key) ? s3_key : `/files/${s3_key}`;
  // The address stands under a key named like the type, so a picture gives type 'image' with its
  // address in image.
  return { type, [type]: address, file_name };
}

/** A photographed question stands in the lists with its photo and with who is asked. */
function asQuestion({ category, messages }: Conversation): Partial<Conversation> {
  const [first, ...others] = messages;
  const photo = first?.contents.find((part) => part.type === 'image')?.image;
  // Only the first message can make a question, so a photo sent later changes neither the picture
  // nor the target in the list.
  if (category !== 'qa' || others.length || typeof photo !== 'string') return {};
  return {
    question_photo_url: photo,
    question_target: first?.message_metadata.answer_type === 'expert' ? 'tutor' : 'vyo',
  };
}

/** Takes a message from the student; one that is sent again is kept once. */
export function receive(thread: Thread, body: Record<string, unknown>, tutoring: Tutoring): void {
  const sent = checkFields(body, {
    uuid: text,
    text: optional(string()),
    attachments: optional(list),
    choices: optional(list),
    metadata: optional(anyRecord),
  });
  const { conversation } = thread;
  // Comes before the test of the composer, so a message that was kept is accepted again even when
  // the composer has been disabled since.
  if (conversation.messages.some(({ uuid }) => uuid === sent.uuid)) return;
  if (thread.composer().state === 'disabled') {
    refuse(409, 'vyo.composer.disabled', 'This conversation takes no more messages.', {
      localization_key: 'vyo.composer.disabled',
    });
  }
  const contents: NewPart[] = (sent.attachments ?? []).map(attachmentPart);
  // Empty text and an empty list of choices add no part. Attachments come first, then text, then
  // choices.
  if (sent.text) contents.push({ type: 'text', text: sent.text });
  if (sent.choices?.length) contents.push({ type: 'choices', params: { choices: sent.choices } });

  const message = thread.write('student', contents, sent.uuid);
  // Must be set before asQuestion and tutoring.take, since both read answer_type from it to choose
  // between Vyo and a tutor.
  message.message_metadata = sent.metadata ?? {};
  const changes = asQuestion(conversation);
  // Set without telling anyone; take sends the same changes along when it shows the message.
  Object.assign(conversation, changes);
  tutoring.take(thread, message, changes);
}

/** What is said in a conversation. */
export function messages(api: Hono, { open, find }: Inboxes, tutoring: Tutoring): void {
  const path = '/api/vyo/v2/conversations/:uuid';

  /** The newest page comes first, and in a page the oldest message. */
  api.get(`${path}/messages`, (c) => {
    const { messages: all } = find(c).conversation;
    const { cursor, limit } = c.req.query();
    // The cursor is an index into the messages. Of 45, the first page holds 25 to 44 with cursor
    // "25", the next 5 to 24 with "5", and the last 0 to 4 with null. New messages are added at
    // the end, so older indexes stay valid.
    const end = cursor ? Number(cursor) : all.length;
    const start = Math.max(0, end - (Number(limit) || PAGE));
    const next_cursor = start > 0 ? String(start) : null;
    return c.json({ results: all.slice(start, end), next_cursor });
  });

  api.post(`${path}/send_message`, async (c) => {
    const thread = find(c);
    refuseWithoutConsent(open(c).record);
    const body = await readBody(c, { uuid: text });
    receive(thread, body, tutoring);
    return c.json({ uuid: body.uuid }, 201);
  });

  api.post(`${path}/messages/cancel`, async (c) => {
    const thread = find(c);
    const { uuid } = await readBody(c, { uuid: text });
    // The uuid is that of the student's message whose answer should stop, not of the answer.
    return c.json({ status: tutoring.cancel(thread, uuid) });
  });

  api.post(`${path}/messages/:id/feedback`, async (c) => {
    const { conversation } = find(c);
    const { type } = await readBody(c, { type: picklist([0, 1]) });
    const message = conversation.messages.find(({ uuid }) => uuid === c.req.param('id'));
    if (!message) return refuse(404, 'message_not_found', 'There is no such message.');
    // Feedback given again replaces the earlier one.
    message.feedback = { id: Date.now(), type, created_at: new Date().toISOString() };
    return c.body(null, 204);
  });
}
