import type { Context } from 'hono';
import { nullable, string } from 'valibot';
import { readBody, refuse, wholeNumber } from '../answers';
import type { Area } from '../world';

/** One-on-one coaching. */
export const coaching: Area = (api, { records, sessions }) => {
  const sessionOf = (c: Context) => records.of(sessions.accountOf(c)).coachingSession;

  api.get('/counseling/v3/overview/', (c) => {
    const session = sessionOf(c);
    return c.json({
      onboarding_completed: true,
      coach: {
        id: 61,
        first_name: 'Selin',
        last_name: 'Korkmaz',
        major: 'pdr',
        picture: null,
        unread_message_count: 0,
        relation_uuid: '5d0c6f0e-7f0c-4a37-8f53-6d1c6a1b0061',
      },
      upcoming: null,
      tasks: null,
      last_session: session,
      resources: null,
      season: null,
      attendance: null,
      homework: null,
    });
  });

  api.post('/counseling/v3/sessions/:id/feedback/', async (c) => {
    const session = sessionOf(c);
    const body = await readBody(c, { rating: wholeNumber, comment: nullable(string()) });
    if (String(session.id) !== c.req.param('id')) {
      return refuse(404, 'session_not_found', 'There is no such session.');
    }
    if (body.rating < 1 || body.rating > 5) {
      return refuse(400, 'rating_invalid', 'A rating has one to five stars.');
    }
    if (session.rating !== null) {
      return refuse(409, 'already_evaluated', 'This session has been rated already.');
    }
    session.rating = body.rating;
    return c.json({ rating: body.rating });
  });
};
