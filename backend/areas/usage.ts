import { literal, picklist } from 'valibot';
import { anyRecord, checkFields, readBody, refuse, text, wholeNumber } from '../answers';
import type { Area } from '../world';

/** The app names its three periods by how finely it would have them divided. */
const periods = { day: '7days', week: '4weeks', month: 'year' } as const;

/** How much a student has used the app. */
export const usage: Area = (api, { records, sessions }) => {
  api.post('/analytics/query/', async (c) => {
    const account = sessions.accountOf(c);
    const fields = { command: literal('student_summary'), parameters: anyRecord };
    const { parameters } = await readBody(c, fields);
    const asked = checkFields(parameters, {
      student: wholeNumber,
      start_date: text,
      end_date: text,
      data_interval: picklist(['day', 'week', 'month']),
    });
    if (!account.profiles.some(({ id }) => id === asked.student)) {
      return refuse(403, 'student_forbidden', 'These are the figures of somebody else.');
    }
    if (asked.start_date > asked.end_date) {
      return refuse(400, 'range_invalid', 'The range ends before it begins.');
    }
    return c.json({ data: records.of(account).profile.usage[periods[asked.data_interval]] ?? {} });
  });
};
