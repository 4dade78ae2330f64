import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { optional, string } from 'valibot';
import { checkFields, list, readBody, refuse, text, wholeNumber } from '../../answers';
import type { CoachMessage, CoachMessagePart } from '../../record/coaching';
import type { Area } from '../../world';
import { addCoachMessage } from './thread';

const PAGE = 30;

/** Links to files are signed anew for every answer. */
const signed = (message: CoachMessage): CoachMessage => ({
  ...message,
  contents: message.contents?.map((part) =>
    part.type === 'attachment' ? { ...part, url: `${part.url}?signature=${randomUUID()}` } : part,
  ),
});

/** The one thread that a student has with their coach. */
export const messages: Area = (api, world) => {
  const { records, sessions, uploads } = world;
  const path = '/api/coaching/v1/student';
  /** What has been stored, by the name that the app gave it. */
  const sent = new Map<string, CoachMessage>();

  const coachingOf = (c: Context) => {
    const { coaching } = records.of(sessions.accountOf(c));
    return coaching.coach ? coaching : refuse(404, 'coach_not_found', 'There is no coach yet.');
  };

  const attachmentPart = (value: unknown): CoachMessagePart => {
    const { s3_key, file_name } = checkFields(value, {
      s3_key: text,
      file_name: optional(string()),
    });
    const file = uploads.get(s3_key);
    if (!file) {
      return refuse(422, 'attachment_refused', 'This file was not uploaded.', {
        localization_key: 'chat.attachment.uploadFailed',
      });
    }
    return {
      type: 'attachment',
      url: `/files/${s3_key}`,
      mime_type: file.type || null,
      file_name: file_name ?? null,
      size_bytes: file.size,
    };
  };

  api.get(`${path}/conversation`, (c) => {
    const { coach, unreadCount } = coachingOf(c);
    return c.json({
      coach: { full_name: `${coach?.first_name} ${coach?.last_name}` },
      unread_count: unreadCount,
    });
  });

  api.get(`${path}/conversation/messages`, (c) => {
    const thread = coachingOf(c).messages;
    const cursor = c.req.query('cursor');
    const end = cursor ? thread.findIndex(({ id }) => String(id) === cursor) : thread.length;
    const start = Math.max(0, end - Number(c.req.query('limit') ?? PAGE));
    const results = thread.slice(start, end).map(signed);
    return c.json({ results, next_cursor: start > 0 ? String(results[0]?.id) : null });
  });

  api.post(`${path}/conversation/messages`, async (c) => {
    const account = sessions.accountOf(c);
    coachingOf(c);
    const body = await readBody(c, {
      client_uuid: text,
      message: optional(text),
      attachments: optional(list),
    });
    const name = `${account.id} ${body.client_uuid}`;
    const stored = sent.get(name);
    if (stored) return c.json(signed(stored));

    const parts = (body.attachments ?? []).map(attachmentPart);
    if (body.message) parts.push({ type: 'text', text: body.message });
    if (parts.length === 0) return refuse(400, 'message_empty', 'The message says nothing.');
    const message = addCoachMessage(world, account, 'student', parts);
    sent.set(name, message);
    return c.json(signed(message));
  });

  api.post(`${path}/conversation/mark_read`, async (c) => {
    const coaching = coachingOf(c);
    const { up_to_message_id } = await readBody(c, { up_to_message_id: wholeNumber });
    const later = coaching.messages.filter(
      ({ id, sender }) => sender === 'coach' && id > up_to_message_id,
    );
    coaching.unreadCount = Math.min(coaching.unreadCount, later.length);
    return c.json({ unread_count: coaching.unreadCount });
  });
};
