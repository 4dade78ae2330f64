import type { FetchedWeek } from '@/data/liveCourses/useLiveCourseWeek';
import { resolveWeekView, type WeekRead, type WeekView } from './weekView';

const weekOf = (current: number, fetchedAt: number): FetchedWeek => ({
  start: '2026-03-02T00:00:00+03:00',
  current,
  prev: current - 1,
  next: current + 1,
  results: [],
  fetchedAt,
});

const nine = weekOf(9, 1);
const nineAgain = weekOf(9, 2);
const ten = weekOf(10, 1);

const failed = { status: 'error' } as const;
const loading = { status: 'loading' } as const;
const read = { status: 'default', isSettled: true } as const;
/** A kept week is there, and read anew. */
const kept = { status: 'default' } as const;

const shows = (week: FetchedWeek): WeekView => ({ kind: 'shown', week });
const goesFrom = (week?: FetchedWeek): WeekView => ({ kind: 'going', week });
const failsAt = (failedWeek?: number, week?: FetchedWeek): WeekView => ({
  kind: 'failed',
  week,
  failedWeek,
});

test.each<[string, Partial<WeekRead>, FetchedWeek | undefined, WeekView]>([
  ['the first read', loading, undefined, goesFrom()],
  ['the first read failed', failed, undefined, failsAt()],
  ['the first week, kept from before', { ...kept, week: nine }, undefined, shows(nine)],
  ['that week could not be read anew', { ...failed, week: nine }, nine, failsAt(9, nine)],
  ['that week was read anew', { ...read, week: nineAgain }, nine, shows(nineAgain)],
  ['a step', { ...loading, requested: 10 }, nine, goesFrom(nine)],
  ['a step to a kept week', { ...kept, requested: 10, week: ten }, nine, goesFrom(nine)],
  ['a step arrived', { ...read, requested: 10, week: ten }, nine, shows(ten)],
  ['a step failed', { ...failed, requested: 10 }, nine, failsAt(10, nine)],
  ['a step offline', { status: 'offline', requested: 10 }, nine, failsAt(10, nine)],
  ['back', { ...kept, requested: 9, week: nine }, nine, shows(nine)],
  ['back, to a newer reading', { ...kept, requested: 9, week: nineAgain }, nine, shows(nine)],
  ['to the present week, in vain', { ...failed, week: nine }, ten, failsAt(9, ten)],
  ['back, which fails', { ...failed, requested: 9, week: nine }, nine, shows(nine)],
])('%s', (_, state, last, view) => {
  const nothing = { requested: undefined, week: undefined, isSettled: false };
  expect(resolveWeekView({ ...nothing, status: 'default', ...state }, last)).toEqual(view);
});
