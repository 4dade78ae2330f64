import { Logger } from '@/utils/logger';
import { metaStandard } from './adapters';
import { META_EVENTS } from './eventNames';
import { createHeldEvent } from './heldEvent';
import { syncMetaUserData } from './metaUserData';

/** The longest a registration waits for what Meta should know about the student. */
export const META_SIGN_UP_HOLD_MS = 5000;

const held = createHeldEvent('meta');
const timers = new Map<string, ReturnType<typeof setTimeout>>();

const sendRegistration = () => metaStandard(META_EVENTS.completeRegistration);

export function sendHeldMetaSignUp(userId: string): void {
  clearTimeout(timers.get(userId));
  timers.delete(userId);
  try {
    held.release(userId, sendRegistration);
  } catch (error) {
    Logger.warn('[Meta] held sign-up send failed', error);
  }
}

export function holdMetaSignUp(userId: string): void {
  try {
    if (!held.hold(userId)) return;
  } catch (error) {
    Logger.warn('[Meta] sign-up hold not persisted', error);
    sendRegistration();
    return;
  }
  syncMetaUserData({ userId });
  clearTimeout(timers.get(userId));
  timers.set(
    userId,
    setTimeout(() => sendHeldMetaSignUp(userId), META_SIGN_UP_HOLD_MS),
  );
}
