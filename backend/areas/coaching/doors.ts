import { boolean, optional } from 'valibot';
import { readBody, refuse, text, wholeNumber } from '../../answers';
import { coachingBefore } from '../../record/coaching';
import type { Area } from '../../world';
import { addCoachMessage } from './thread';

/** Doors through which the coach acts, and that spare a long way by hand. */
export const coachingDoors: Area = (_, world, doors) => {
  const { accounts, records } = world;
  const account = optional(text);
  const accountOf = (handle = 'student') => accounts.named(handle);
  const coachingOf = (handle?: string) => records.of(accountOf(handle)).coaching;

  /** The coach writes to the student. */
  doors.post('/coaching/message', async (c) => {
    const body = await readBody(c, { text, account });
    const contents = [{ type: 'text' as const, text: body.text }];
    return c.json(addCoachMessage(world, accountOf(body.account), 'coach', contents));
  });

  /** Makes the thread so long, with messages that came before all others. */
  doors.post('/coaching/thread', async (c) => {
    const body = await readBody(c, { messages: wholeNumber, account });
    const { messages } = coachingOf(body.account);
    const missing = body.messages - messages.length;
    const oldest = messages[0];
    if (missing < 0) messages.splice(0, -missing);
    else if (oldest) {
      const earlier = Array.from({ length: missing }, (_, index) => ({
        ...(messages[index % messages.length] ?? oldest),
        id: oldest.id - missing + index,
      }));
      messages.unshift(...earlier);
    }
    return c.body(null, 204);
  });

  /** Somebody else books a time. */
  doors.post('/coaching/taken', async (c) => {
    const body = await readBody(c, { start: text, account });
    coachingOf(body.account).takenTimes.push(body.start);
    return c.body(null, 204);
  });

  /** The summary of the last session is written. */
  doors.post('/coaching/summary', async (c) => {
    const body = await readBody(c, { text, account });
    const [last] = coachingOf(body.account).sessions;
    if (!last) return refuse(404, 'session_not_found', 'This student had no session yet.');
    last.summary = body.text;
    return c.body(null, 204);
  });

  /** The student has yet to begin, or only lacks a coach. */
  doors.post('/coaching/begin', async (c) => {
    const { tasksDone, ...body } = await readBody(c, { tasksDone: optional(boolean()), account });
    const record = records.of(accountOf(body.account));
    const { onboarding } = record.coaching;
    record.coaching = coachingBefore();
    if (tasksDone) record.coaching.onboarding = onboarding;
    return c.body(null, 204);
  });
};
