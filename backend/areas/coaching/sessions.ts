/*
 * Lists an account's coaching sessions and notes page by page, and takes one rating for a session.
 * The feedback route checks in turn that the session exists, that the rating is in range and that
 * none was given before, and only then writes to the record.
 */
import { nullable, string } from 'valibot';
import { readBody, refuse, wholeNumber } from '../../answers';
import type { Area } from '../../world';
import { pageOf } from './pages';

/** Sessions that are over, and the notes that the coach has written. */
export const sessions: Area = (api, { records, sessions: signedIn }) => {
  api.get('/counseling/v3/sessions/', (c) =>
    c.json(pageOf(c, records.of(signedIn.accountOf(c)).coaching.sessions)),
  );

  api.get('/counseling/v3/notes/', (c) =>
    c.json(pageOf(c, records.of(signedIn.accountOf(c)).coaching.notes)),
  );

  api.post('/counseling/v3/sessions/:id/feedback/', async (c) => {
    const { coaching } = records.of(signedIn.accountOf(c));
    const { rating } = await readBody(c, { rating: wholeNumber, comment: nullable(string()) });
    const session = coaching.sessions.find(({ id }) => String(id) === c.req.param('id'));
    if (!session) return refuse(404, 'session_not_found', 'There is no such session.');
    if (rating < 1 || rating > 5) {
      return refuse(400, 'rating_invalid', 'A rating has one to five stars.');
    }
    // Null stands for not yet rated, so a second attempt changes nothing and is told the rating
    // that stands.
    if (session.rating !== null) {
      return refuse(409, 'already_evaluated', 'This session has been rated already.', {
        data: { rating: session.rating },
      });
    }
    session.rating = rating;
    return c.json({ rating });
  });
};
