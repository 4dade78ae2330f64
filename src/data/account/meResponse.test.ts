import { type MeResponse, resolveAccountState } from './meResponse';

const student = { id: 7, type: 'student' };
const banned = { type: 'student', state: 'banned' };

it.each<[string, Partial<MeResponse>, ReturnType<typeof resolveAccountState>]>([
  ['an active student profile wins', { profiles: [student], inactive_profiles: [banned] }, null],
  ['a banned student', { profiles: [], inactive_profiles: [banned] }, 'disabled'],
  ['a passive student', { inactive_profiles: [{ ...banned, state: 'passive' }] }, 'inactive'],
  ['a parent', { profiles: [{ id: 1, type: 'parent' }] }, 'notStudent'],
  ['no profile yet', {}, null],
])('%s', (_, me, state) => {
  expect(resolveAccountState(me)).toBe(state);
});
