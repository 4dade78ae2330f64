import { openKeyValueStore } from '@/platform/keyValue';
import { registerTestHandle } from '@/platform/testHandle';
import type { PermissionAnswer, PermissionKind, Permissions } from './types';

export type { PermissionAnswer, PermissionKind } from './types';

/**
 * "blocked" is a refusal after which the system's dialog no longer comes; "limited" is access to
 * some photos.
 */
type State = 'undetermined' | 'granted' | 'limited' | 'denied' | 'blocked';

/** Kept over a reload, as a phone keeps them over a restart. */
const states = openKeyValueStore('system-permissions');

/** What the user will say to the next system dialog. */
const answers: Partial<Record<PermissionKind, State>> = {};

const toAnswer = (state: State): PermissionAnswer => ({
  granted: state === 'granted',
  limited: state === 'limited',
  undetermined: state === 'undetermined',
  canAskAgain: state !== 'blocked',
});

const BROWSER_STATES: Record<PermissionState, State> = {
  prompt: 'undetermined',
  granted: 'granted',
  denied: 'blocked',
};

/** The camera is real here, and the browser guards it. */
async function readCameraState(): Promise<State> {
  const { state } = await navigator.permissions.query({ name: 'camera' });
  return BROWSER_STATES[state];
}

async function askForCamera(): Promise<void> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    for (const track of stream.getTracks()) track.stop();
  } catch {
    // Refused, or there is no camera: the state tells.
  }
}

async function readState(kind: PermissionKind): Promise<State> {
  const known = states.getString(kind);
  if (known) return known as State;
  if (kind === 'camera') return readCameraState();
  // Android grants tracking without asking.
  return kind === 'tracking' ? 'granted' : 'undetermined';
}

export const readSystemPermission: Permissions['readSystemPermission'] = async (kind) =>
  toAnswer(await readState(kind));

export const requestSystemPermission: Permissions['requestSystemPermission'] = async (kind) => {
  const state = await readState(kind);
  if (state !== 'granted' && state !== 'blocked') {
    const answer = answers[kind];
    delete answers[kind];
    if (answer) states.set(kind, answer);
    else if (kind === 'camera') await askForCamera();
    else states.set(kind, 'granted');
  }
  return toAnswer(await readState(kind));
};

export const canRequestNotifications: Permissions['canRequestNotifications'] = true;

export const readNotificationRationale: Permissions['readNotificationRationale'] = async () =>
  (await readState('notifications')) === 'denied';

let settingsOpened = 0;

export const openSystemSettings: Permissions['openSystemSettings'] = async () => {
  settingsOpened += 1;
};

registerTestHandle('permissions', {
  set: (kind: PermissionKind, state: State) => states.set(kind, state),
  answerNext: (kind: PermissionKind, state: State) => {
    answers[kind] = state;
  },
  settingsOpened: () => settingsOpened,
});
