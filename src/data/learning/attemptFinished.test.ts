import { ApiError } from '@/api/ApiError';
import { attemptFinishedOf } from './attemptFinished';

const refusal = (status: number, body: unknown, key?: string) =>
  new ApiError(status, 'Refused', JSON.stringify(body), undefined, key);

test('a finished attempt keeps its time when the numbers are incomplete', () => {
  const stats = { correct: 12, incorrect: 3, unanswered: 5, success_rate: 60 };
  const finished = (data: unknown, status = 409) =>
    attemptFinishedOf(refusal(status, { error_key: 'attempt_finished', data }));
  const finishedAt = '2026-03-01T10:00:00Z';
  expect(finished({ finished_at: finishedAt, stats })).toEqual({ finishedAt, stats });
  expect(finished({ finished_at: finishedAt, stats: { ...stats, success_rate: null } })).toEqual({
    finishedAt,
    stats: null,
  });
  expect(finished({ finished_at: '' })).toBeNull();
  expect(finished({ finished_at: finishedAt }, 400)).toBeNull();
});
