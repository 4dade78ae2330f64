import type { ClubProfile, ExamGroup, PrintedSet } from '@/data/examClub/types';
import { hubCardState } from '../hubState';
import { hubCardsOf, toDigitalSetRows, toPrintedSetRows } from './clubModel';

const profile: ClubProfile = {
  mock_test_club_tabs: ['digitalmocktest', 'mocktest', 'something new'],
  has_dashboard_profile: true,
  primary_package: null,
};
const set: PrintedSet = { id: 2, name: 'TYT', logo: '', applied_count: 9, test_count: 7.9 };

test('a student sees the cards that they have; printed sets that don’t exist take no place', () => {
  expect(hubCardsOf(profile, undefined)).toEqual(['printed', 'recent', 'school', 'digital']);
  expect(hubCardsOf(profile, [])).toEqual(['recent', 'school', 'digital']);
});

test('progress is whole, never more than there is, and summed up over subjects', () => {
  expect(toPrintedSetRows([set])).toMatchObject([{ id: 'printed-2', completed: 7, total: 7 }]);

  const branch = (id: number, progress: ExamGroup['progress']) => ({ id, name: '', progress });
  const ofSubjects = {
    id: 3,
    name: 'Branş',
    branches: [branch(1, { total: 2, completed: 1 }), branch(2, null)],
    progress: { total: 50, completed: 50 },
  };
  const empty = { id: 4, name: 'Yaz', branches: [], progress: null };
  expect(toDigitalSetRows([ofSubjects, empty])).toEqual([
    { id: 'digital-3', title: 'Branş', completed: 1, total: 2 },
  ]);
});

test('a list that can’t be read again keeps what it shows, also when that is nothing', () => {
  const idle = { isPending: false, isPaused: false, isFetching: false };
  const failed = { ...idle, isError: true };
  expect(hubCardState({ ...failed, data: [set] }, true, 1)).toBe('default');
  expect(hubCardState({ ...failed, data: [] }, true, 0)).toBe('empty');
  expect(hubCardState({ ...failed, data: undefined }, true, 0)).toBe('error');
  const waiting = { ...idle, isPending: true, isPaused: true, isError: false, data: undefined };
  expect(hubCardState(waiting, false, 0)).toBe('error');
});
