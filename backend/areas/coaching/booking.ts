import type { Context } from 'hono';
import { readBody, refuse, text } from '../../answers';
import type { Appointment, Coaching } from '../../record/coaching';
import { dayInTurkey } from '../../record/countryTime';
import type { Area } from '../../world';
import { isOnboarded } from './onboarding';
import { bookableWeeks, endOf, slotsWeek, weekOfKey } from './weeks';

const numberOf = ({ id }: Appointment) => Number(id.split(':')[1]);

function appointmentAt(coaching: Coaching, start: string): Appointment {
  const { coach, onboarding, appointments, sessions } = coaching;
  const known = [...appointments.map(numberOf), ...sessions.map(({ id }) => id)];
  return {
    id: `counseling:${Math.max(8100, ...known) + 1}`,
    type: 'coaching',
    title: null,
    start,
    end: endOf(start),
    detail: {
      coach: { name: `${coach?.first_name} ${coach?.last_name}`, avatar: coach?.picture ?? null },
      summary: null,
    },
    join: {
      url: 'https://meet.tovrin.test/yeni-grsm-sel',
      provider: 'google-meet',
      account: onboarding.google_account && { email: onboarding.google_account.user_email },
    },
    capabilities: { cancellable: true },
  };
}

function checkBookable(coaching: Coaching, start: string) {
  if (!isOnboarded(coaching)) {
    refuse(400, 'onboarding_incomplete', 'Some tasks are still to be done.');
  }
  const day = start.slice(0, 10);
  if (day <= dayInTurkey(0)) refuse(400, 'past_day', 'That day is over or has begun.');
  const week = bookableWeeks(coaching).find(
    ({ week_start_date, week_end_date }) => day >= week_start_date && day <= week_end_date,
  );
  if (!week) return refuse(400, 'beyond_two_weeks', 'That week is not open yet.');
  if (week.session) refuse(400, 'week_already_booked', 'There is a session in that week.');
  if (!week.dates.some(({ times }) => times.includes(start))) {
    refuse(400, 'slot_taken', 'That time is taken.');
  }
}

/** Sessions to come: the coach's free times, and what the student does with them. */
export const booking: Area = (api, { records, sessions }) => {
  const relation = '/counseling/v2/relation/:uuid';

  const coachingOf = (c: Context) => {
    const { coaching } = records.of(sessions.accountOf(c));
    if (coaching.coach?.relation_uuid === c.req.param('uuid')) return coaching;
    return refuse(404, 'relation_not_found', 'This is not the coach of this student.');
  };

  api.get(`${relation}/counselor-slots/`, (c) => {
    const coaching = coachingOf(c);
    const ahead = weekOfKey(c.req.query('week'));
    if (ahead === undefined) return refuse(400, 'week_invalid', 'That week can not be booked.');
    return c.json(slotsWeek(coaching, ahead));
  });

  api.post(`${relation}/book/`, async (c) => {
    const coaching = coachingOf(c);
    const { start_date: start } = await readBody(c, { start_date: text });
    checkBookable(coaching, start);
    const appointment = appointmentAt(coaching, start);
    coaching.appointments = [...coaching.appointments, appointment].sort((one, other) =>
      one.start.localeCompare(other.start),
    );
    return c.json(appointment);
  });

  api.post('/counseling/v2/sessions/:pk/cancel/', (c) => {
    const { coaching } = records.of(sessions.accountOf(c));
    const appointment = coaching.appointments.find(
      (one) => String(numberOf(one)) === c.req.param('pk'),
    );
    if (!appointment) return refuse(404, 'session_not_found', 'There is no such session.');
    coaching.appointments = coaching.appointments.filter((one) => one !== appointment);
    const day = appointment.start.slice(0, 10);
    if (day === dayInTurkey(0)) coaching.spentDays.push(day);
    return c.body(null, 204);
  });
};
