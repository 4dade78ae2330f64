/*
 * Reads and sets the disclaimer flag on a student's record, and offers a guard that refuses with
 * 403 as long as it isn't set. Null and false are refused alike.
 */
import type { Hono } from 'hono';
import { refuse } from '../../answers';
import type { StudentRecord } from '../../record';
import type { Inboxes } from './inboxes';

/**
 * Returns nothing to check, so callers have to run it before the work that it guards and rely on
 * the refusal being thrown.
 */
export function refuseWithoutConsent({ isDisclaimerAccepted }: StudentRecord): void {
  if (isDisclaimerAccepted) return;
  refuse(403, 'vyo_disclaimer_required', 'The disclaimer has not been accepted.', {
    localization_key: 'vyo_disclaimer_required',
  });
}

/** Whether the student has accepted what there is to know about an artificial tutor. */
export function consent(api: Hono, { open }: Inboxes): void {
  const answerOf = (record: StudentRecord) => ({
    disclaimer_accepted: record.isDisclaimerAccepted,
  });

  api.get('/api/vyo/v2/student', (c) => c.json(answerOf(open(c).record)));
  api.post('/api/vyo/v2/student/accept_disclaimer', (c) => {
    const { record } = open(c);
    record.isDisclaimerAccepted = true;
    return c.json(answerOf(record));
  });
}
