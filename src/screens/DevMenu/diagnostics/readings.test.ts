import type { PushAttemptRecord } from '@/services/notifications/pushRegistrationRecord';
import { ageOf } from './ageOf';
import { describeCleverTapOptOut } from './cleverTapOptOut';
import { describeLastAttempt } from './pushReadings';

beforeEach(() => jest.useFakeTimers({ now: Date.UTC(2026, 4, 4) }));
afterEach(() => jest.useRealTimers());

test.each([
  [-5, '0s ago'],
  [89, '1m ago'],
  [90, '2m ago'],
  [3570, '1h ago'],
  [84_600, '1d ago'],
])('%d seconds are "%s"', (seconds, text) => {
  expect(ageOf(Date.now() - seconds * 1000)).toBe(text);
});

const attempt: PushAttemptRecord = {
  at: '2026-05-03T23:59:00Z',
  outcome: 'transport',
  status: 408,
  trigger: 'sign-in',
  simulated: false,
};

test.each([
  [attempt, 'Timed out', 'sign-in · 1m ago'],
  [
    { ...attempt, status: null, simulated: true },
    'Transport failure',
    'sign-in · 1m ago · simulated',
  ],
  [{ ...attempt, outcome: 'http', status: null, at: 'once' }, 'HTTP ?', 'sign-in · once'],
  [{ ...attempt, simulated: undefined }, 'Timed out', 'sign-in · 1m ago · provenance unknown'],
])('the last attempt %j reads "%s"', (record, value, details) => {
  const reading = describeLastAttempt(record as PushAttemptRecord);
  expect(reading).toEqual({ value, failed: true, details });
});

test.each([
  [undefined, undefined, 'Not stored', 'OptOut=unset · AllowSystemEvents=unset'],
  ['1', 1, 'Not stored', 'OptOut="1" · AllowSystemEvents=1'],
  [0, undefined, 'Opted in', 'OptOut=0 · AllowSystemEvents=unset'],
  [1, 1, 'Partial Opt-In', 'OptOut=1 · AllowSystemEvents=1'],
  [1, 0, 'Complete Opt-Out', 'OptOut=1 · AllowSystemEvents=0'],
])('the flags %j and %j mean "%s"', (optOut, allowSystemEvents, label, raw) => {
  expect(describeCleverTapOptOut(optOut, allowSystemEvents)).toEqual({ label, raw });
});
