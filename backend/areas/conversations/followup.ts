/*
 * Adds the POST routes by which a student cancels, retries or closes the search for a tutor, or
 * ends a live session. The wrapper act finds the thread and refuses unless its composer is a
 * search or a live session, then sends the handler's status back. Handlers judge by the composer
 * in place and leave the change itself to tutors; closing also passes the student's message to
 * receive.
 */
import type { Context, Hono } from 'hono';
import { list, readBody, refuse, text } from '../../answers';
import type { Inboxes } from './inboxes';
import { receive } from './messages';
import type { Thread } from './thread';
import type { Tutoring } from './tutoring';

type Status = 'cancelled' | 'already_settled' | 'match_in_progress';

/** The student's say in the search for a tutor and in the live session. */
export function followup(api: Hono, { find }: Inboxes, tutoring: Tutoring): void {
  const { tutors } = tutoring;

  const act =
    (action: (thread: Thread, c: Context) => Status | Promise<Status>) => async (c: Context) => {
      const thread = find(c);
      const { subtype } = thread.composer();
      if (subtype !== 'followup_controller' && subtype !== 'live_session_composer') {
        refuse(404, 'followup_not_found', 'No tutor is sought here.', { status: 'not_found' });
      }
      return c.json({ status: await action(thread, c) });
    };
  const isLive = (thread: Thread) => thread.composer().subtype === 'live_session_composer';
  const isSettled = (thread: Thread) => Boolean(thread.composer().params?.outcome);
  const path = '/api/vyo/v2/conversations/:uuid/followup';

  api.post(
    `${path}/cancel`,
    act((thread) => {
      // A live session has no outcome in its params, so without this test a late cancel would
      // reach cancelSearch and replace the session's composer.
      if (isLive(thread)) return 'match_in_progress';
      if (isSettled(thread)) return 'already_settled';
      tutors.cancelSearch(thread);
      return 'cancelled';
    }),
  );

  api.post(
    `${path}/retry`,
    act((thread) => {
      // A search that still runs is left alone, so asking twice does not start the wait again.
      if (!isLive(thread) && isSettled(thread)) tutors.search(thread);
      return 'match_in_progress';
    }),
  );

  api.post(
    `${path}/close`,
    act(async (thread, c) => {
      const message = await readBody(c, { uuid: text, text, attachments: list });
      if (isLive(thread)) return 'match_in_progress';
      // The default composer goes in first, so that receive and take no longer see a search.
      tutors.close(thread);
      receive(thread, message, tutoring);
      return 'cancelled';
    }),
  );

  api.post(
    `${path}/end`,
    act((thread) => {
      if (!isLive(thread)) return 'already_settled';
      tutors.endSession(thread);
      return 'cancelled';
    }),
  );
}
