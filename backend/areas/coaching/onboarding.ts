import { picklist } from 'valibot';
import { readBody, refuse, text } from '../../answers';
import { type Coaching, progressAtStart, readCoach } from '../../record/coaching';
import type { Area } from '../../world';

const hasDoneAll = ({ onboarding }: Coaching) =>
  onboarding.tasks.every(({ is_completed }) => is_completed);

export const isOnboarded = (coaching: Coaching) => coaching.coach !== null && hasDoneAll(coaching);

function checklistOf(coaching: Coaching) {
  const { onboarding, coach } = coaching;
  return {
    onboarding_completed: isOnboarded(coaching),
    coach: coach && { ...coach, unread_message_count: coaching.unreadCount },
    ...onboarding,
    completed_task_count: onboarding.tasks.filter(({ is_completed }) => is_completed).length,
  };
}

function complete({ onboarding }: Coaching, key: string) {
  for (const task of onboarding.tasks) if (task.key === key) task.is_completed = true;
}

/** What the student does before coaching begins. */
export const onboarding: Area = (api, { records, sessions }) => {
  const path = '/counseling/v3/onboarding';

  api.get(`${path}/`, (c) => c.json(checklistOf(records.of(sessions.accountOf(c)).coaching)));

  api.put(`${path}/google-account/`, async (c) => {
    const account = sessions.accountOf(c);
    const { coaching } = records.of(account);
    // The browser's form of the sign-in gives the address itself as its token.
    const { firebase_token } = await readBody(c, { firebase_token: text });
    const user_email = firebase_token.includes('@') ? firebase_token : account.email;
    coaching.onboarding.google_account = { user_email: user_email ?? 'ogrenci@posta.test' };
    complete(coaching, 'google_account');
    return c.json(checklistOf(coaching));
  });

  api.put(`${path}/recording-permission/`, async (c) => {
    const { coaching } = records.of(sessions.accountOf(c));
    const { recording_permission } = await readBody(c, { recording_permission: picklist([1, 2]) });
    coaching.onboarding.recording_permission = { value: recording_permission };
    complete(coaching, 'recording_permission');
    return c.json(checklistOf(coaching));
  });

  api.post(`${path}/match/`, (c) => {
    const { coaching } = records.of(sessions.accountOf(c));
    if (!hasDoneAll(coaching)) {
      return refuse(400, 'onboarding_incomplete', 'Some tasks are still to be done.');
    }
    coaching.coach ??= readCoach();
    coaching.progress ??= progressAtStart();
    return c.json(checklistOf(coaching));
  });
};
