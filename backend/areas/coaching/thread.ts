/*
 * Appends a message to the account's coaching thread, then pushes it together with the unread
 * count. The count goes up before the payload is built, so that devices get a total that includes
 * a new message from the coach.
 */
import type { Account } from '../../accounts';
import type { CoachMessage, CoachMessagePart } from '../../record/coaching';
import { inTurkey } from '../../record/countryTime';
import type { World } from '../../world';

/** Writes into a student's thread with their coach, and tells the student's devices. */
export function addCoachMessage(
  { records, push }: World,
  account: Account,
  sender: CoachMessage['sender'],
  contents: CoachMessagePart[],
): CoachMessage {
  const { coaching } = records.of(account);
  // Ids go up by two from the last message: an empty thread begins with 30002, and 30004 follows.
  const message: CoachMessage = {
    id: (coaching.messages.at(-1)?.id ?? 30_000) + 2,
    sender,
    created_at: inTurkey(Date.now()),
    message: null,
    contents,
  };
  coaching.messages.push(message);
  if (sender === 'coach') coaching.unreadCount += 1;
  const payload = { message, unread_count: coaching.unreadCount };
  push([{ channel: 'coaching', action: 'conversation_message_created', payload }], account);
  return message;
}
