import type { StudentProfile } from '@/services/studentProfile';
import { Logger } from '@/utils/logger';
import { firebase } from './adapters';
import { createHeldEvent } from './heldEvent';

const FIREBASE_SIGN_UP_EVENT = 'Sign_Up_Form_Submission_Succeeded';

const held = createHeldEvent('firebase');

export function holdFirebaseSignUp(userId: string): void {
  try {
    held.hold(userId);
  } catch (error) {
    Logger.warn('[Firebase] sign-up hold not persisted', error);
  }
}

/** Sends the student's held sign-up: it carries the path group, which only the profile knows. */
export function flushFirebaseSignUp(profile: Pick<StudentProfile, 'user_id' | 'path_group'>): void {
  if (!profile.user_id) return;
  try {
    held.release(profile.user_id, () =>
      firebase(FIREBASE_SIGN_UP_EVENT, {
        platform: 'ANDROID',
        path_group: profile.path_group?.name ?? '',
      }),
    );
  } catch (error) {
    Logger.warn('[Firebase] held sign-up flush failed', error);
  }
}
