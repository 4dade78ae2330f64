import { createHeldEvent } from '@/services/marketing/heldEvent';
import { Logger } from '@/utils/logger';
import { recordCleverTapEvent } from './record';
import {
  getCleverTapIdentifiedUserId,
  isCleverTapOptInPending,
  isEmissionSuppressed,
} from './session';

export const SIGN_UP_EVENT = 'Sign Up Form Submission Succeeded';

const held = createHeldEvent('clevertap');

/** Sends the held sign-up of the student whom the CRM knows by now. */
export function flushHeldSignUp(): void {
  const userId = getCleverTapIdentifiedUserId();
  if (!userId || isEmissionSuppressed() || isCleverTapOptInPending()) return;
  try {
    held.release(userId, () => recordCleverTapEvent(SIGN_UP_EVENT));
  } catch (error) {
    Logger.warn('[CleverTap] held sign-up flush failed', error);
  }
}

export function holdSignUpEvent(userId: string): void {
  try {
    if (!held.hold(userId)) return;
  } catch (error) {
    Logger.warn('[CleverTap] sign-up hold not persisted', error);
    return;
  }
  flushHeldSignUp();
}
