import { interpolate } from './interpolate';
import {
  foldInFlightRetry,
  type QueryStateFlags,
  resolveQueryScreenState,
} from './resolveQueryScreenState';

const settled: QueryStateFlags = {
  isPending: false,
  isPaused: false,
  isError: false,
  isOnline: true,
  hasData: true,
};
const firstLoad = { isPending: true, hasData: false };
const offline = { isOnline: false };

test.each<[string, Partial<QueryStateFlags>, string]>([
  [
    'paused without data, even after an error',
    { hasData: false, isPaused: true, isError: true },
    'offline',
  ],
  ['first load offline', { ...firstLoad, ...offline }, 'offline'],
  ['first load', { ...firstLoad, isEmpty: true }, 'loading'],
  ['paused refresh of held data', { ...offline, isPaused: true }, 'default'],
  ['paused refresh of an empty list', { ...offline, isPaused: true, isEmpty: true }, 'empty'],
  ['failed refresh', { isError: true }, 'error'],
  ['failed refresh offline', { isError: true, ...offline }, 'offline'],
  ['failed refresh of data worth keeping', { isError: true, keepDataOnError: true }, 'default'],
  ['failed first load', { hasData: false, isError: true, keepDataOnError: true }, 'error'],
  ['retry over held data', { isPending: true }, 'loading'],
])('%s', (_, flags, face) => {
  expect(resolveQueryScreenState({ ...settled, ...flags })).toBe(face);
});

test('a failure that is being tried again looks like loading, but only online', () => {
  const failed = { isError: true, isFetching: true, isOnline: true };
  expect(foldInFlightRetry(failed)).toEqual({ retrying: true, isError: false });
  expect(foldInFlightRetry({ ...failed, ...offline })).toEqual({ retrying: false, isError: true });
  expect(foldInFlightRetry({ ...failed, isError: false }).retrying).toBe(false);
});

test('labels are filled by name', () => {
  expect(
    interpolate('Soru {{current}}/{{total}}{{missing}} {{not a name}}', { current: 0, total: '9' }),
  ).toBe('Soru 0/9 {{not a name}}');
});
