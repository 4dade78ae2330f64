import {
  type CoverPhase,
  type CoverTimer,
  FIRST_COVER,
  type LaunchFacts,
  next,
} from './coverPhase';

const ready: LaunchFacts = {
  isSignedIn: true,
  isRestoringSession: false,
  hasProfileFailed: false,
  isSpineReady: true,
  areGatesSettled: true,
  isScreenAwaited: false,
};
const held = { ...ready, areGatesSettled: false };
const failed = { ...ready, hasProfileFailed: true, isSpineReady: false };
const restoring = { ...ready, isRestoringSession: true, isSpineReady: false };

it.each<[string, (LaunchFacts | CoverTimer)[], CoverPhase]>([
  ['goes when all is there', [ready], 'fading'],
  ['is away after its fade', [ready, 'fade'], 'gone'],
  ['is held by the gates', [held], 'covering'],
  ['is held no longer than they may', [held, 'hold', held], 'fading'],
  [
    'counts the hold anew for who signs in next',
    ['hold', { ...held, isSignedIn: false, isSpineReady: false }, held],
    'covering',
  ],
  [
    'comes back while the first screen is fetched',
    [ready, { ...ready, isScreenAwaited: true }],
    'covering',
  ],
  [
    'stays away from a screen that is fetched later',
    [ready, 'fade', { ...ready, isScreenAwaited: true }],
    'gone',
  ],
  ['stays over a missing profile', [failed, 'hold', failed], 'covering'],
  ['comes back for a profile that fails during the fade', [ready, failed], 'covering'],
  ['stays away from one that fails later', [ready, 'fade', failed], 'gone'],
  ['comes back while a session is renewed', [ready, 'fade', restoring], 'covering'],
  [
    'is forced away when the launch takes too long',
    [{ ...held, isSpineReady: false }, 'launch'],
    'gone',
  ],
])('the cover %s', (_, signals, phase) => {
  expect(signals.reduce(next, FIRST_COVER).phase).toBe(phase);
});
