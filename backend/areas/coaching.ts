import { anyText, nullable, readBody, refuse, wholeNumber } from '../answers';
import type { Area } from '../world';

/** Date and time in the country's wall clock, without a zone. */
const wallClock = (daysAgo: number, time: string) =>
  `${new Date(Date.now() - daysAgo * 86_400_000).toISOString().slice(0, 10)}T${time}:00`;

const createSession = () => ({
  id: 8101,
  start: wallClock(2, '17:00'),
  end: wallClock(2, '17:40'),
  coach: { first_name: 'Selin', last_name: 'Korkmaz', picture: null },
  summary: 'Haftalık planı gözden geçirdik. Fizikte **vektörler** tekrar edilecek.',
  rating: null as number | null,
  evaluable: true,
  duration_seconds: 2400,
  homework: { rate: 75 },
});

/** One-on-one coaching. */
export const coaching: Area = (api, { sessions }) => {
  const session = createSession();

  api.get('/counseling/v3/overview/', (c) => {
    sessions.accountOf(c);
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
    sessions.accountOf(c);
    const body = await readBody(c, { rating: wholeNumber, comment: nullable(anyText) });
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
