import type { OnboardingChecklist } from '@/data/coaching/counselingRecords';
import { resolveCoachCardState } from '../coachCardState';
import { resolveOnboardingChecklist } from './checklistView';

const copy = {
  title: 'Tasks',
  description: '',
  tasks: {
    google_account: { title: 'Google', description: '' },
    recording_permission: {
      title: 'Recording',
      description: '',
      answered: { granted: 'Yes', denied: 'No' },
    },
  },
};
const checklist: OnboardingChecklist = {
  onboarding_completed: false,
  coach: null,
  tasks: [
    { key: 'google_account', is_completed: true },
    { key: 'recording_permission', is_completed: true },
    { key: 'unheard_of', is_completed: false },
  ],
  completed_task_count: 2,
  google_account: null,
  recording_permission: { value: 2 },
};

test('a task without words is not shown, but still has to be done', () => {
  const view = resolveOnboardingChecklist({ status: 'success', checklist, copy });
  expect(view.data.tasks.map(({ id, completedMeta }) => [id, completedMeta])).toEqual([
    ['google_account', undefined],
    ['recording_permission', 'No'],
  ]);
  expect(view.allComplete).toBe(false);
});

test.each([
  ['an answer without a checklist', { status: 'success', checklist: null }, 'error', false],
  ['the same offline', { status: 'success', checklist: null, isOnline: false }, 'error', true],
  ['a first read', { status: 'pending', checklist: null }, 'loading', false],
  [
    'a first read that waits',
    { status: 'pending', checklist: null, isPaused: true },
    'error',
    true,
  ],
] as const)('%s', (_, input, state, offline) => {
  expect(resolveOnboardingChecklist({ ...input, copy })).toMatchObject({ state, offline });
});

test('no coach is an error only when the server could not tell', () => {
  const card = (unavailable: string[]) =>
    resolveCoachCardState({
      status: 'success',
      coach: null,
      unavailable,
      majorLabel: () => undefined,
      retryFailed: true,
    });
  expect(card(['coach'])).toEqual({ state: 'error', retryFailed: true });
  expect(card(['resources'])).toEqual({ state: 'empty' });
});
