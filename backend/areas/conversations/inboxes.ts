/*
 * Leads from a request to the student's account, to the record of that account, and to a thread
 * for the conversation whose uuid stands in the path. The threads share one tell for the account,
 * which pushes actions on the 'vyo' channel.
 */
import type { Context } from 'hono';
import type { Account } from '../../accounts';
import { refuse } from '../../answers';
import type { Conversation } from '../../record/conversations';
import type { World } from '../../world';
import { type Tell, type Thread, threadOf } from './thread';

export type Inboxes = ReturnType<typeof createInboxes>;

/** Finds what a request is about. */
export function createInboxes({ records, sessions, push }: World) {
  const of = (account: Account) => {
    const record = records.of(account);
    const tell: Tell = (action, payload) =>
      push([{ channel: 'vyo', action, payload: { ...payload } }], account);
    return {
      record,
      thread: (conversation: Conversation): Thread => threadOf(conversation, tell),
      find(uuid = ''): Thread {
        const found = record.conversations.find((row) => row.uuid === uuid);
        if (!found) return refuse(404, 'conversation_not_found', 'There is no such conversation.');
        // Makes a new thread at each call around the same stored conversation, so lasting state
        // must be keyed by the conversation, not by the thread.
        return threadOf(found, tell);
      },
    };
  };

  const open = (c: Context) => of(sessions.accountOf(c));
  return { of, open, find: (c: Context): Thread => open(c).find(c.req.param('uuid')) };
}
