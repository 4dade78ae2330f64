import { holdSignUpEvent } from '@/services/clevertap/heldSignUp';
import { LEGACY, sendLegacyCleverTap } from '@/services/clevertap/legacyEvents';
import { appStorage } from '@/utils/storage';
import { firebase, metaStandard, tiktok } from './adapters';
import { META_EVENTS, TIKTOK_EVENTS } from './eventNames';
import { holdFirebaseSignUp } from './heldFirebaseSignUp';
import { holdMetaSignUp } from './heldMetaSignUp';

const THUMBS = { up: '👍', down: '👎' } as const;

/** The answer keys of a feedback question, as the CRM's reports know them. */
const choiceRating = (answerKey: string) => {
  if (answerKey === 'likedLabel') return THUMBS.up;
  if (answerKey === 'dislikedLabel') return THUMBS.down;
  return answerKey;
};

/** True the first time this installation sees the student sign up. */
function isFirstSignUp(userId: string): boolean {
  const key = `conversion-sign-up:${userId}`;
  try {
    if (appStorage.getItem(key) !== null) return false;
    appStorage.setItem(key, '1');
  } catch {
    // Counting twice is better than not at all.
  }
  return true;
}

/** A student profile has just been created. */
export function signUpSucceeded(studentUserId: string | number): void {
  const userId = String(studentUserId);
  if (!isFirstSignUp(userId)) return;
  holdMetaSignUp(userId);
  tiktok(TIKTOK_EVENTS.registration, { user_type: 'student' });
  holdSignUpEvent(userId);
  holdFirebaseSignUp(userId);
}

/** A student who has a profile already has signed in. */
export function loggedIn(source: 'google' | 'apple' | 'email' | 'phone'): void {
  tiktok(TIKTOK_EVENTS.login);
  firebase('Student_Logged_in', { source });
}

/**
 * An answer was rated, with the thumbs below it or by a choice in the conversation.
 * @param value "like" or "dislike" for thumbs, the chosen answer key for a choice
 */
export function answerFeedbackGiven(
  value: string,
  source: 'thumbs' | 'choice',
  photoQa: boolean,
): void {
  const properties = { value, source, photo_qa: photoQa };
  metaStandard(META_EVENTS.achievementUnlocked, properties);
  tiktok(TIKTOK_EVENTS.unlockAchievement, properties);
  const thumb = value === 'like' ? THUMBS.up : THUMBS.down;
  sendLegacyCleverTap(LEGACY.answerFeedbackSubmitted, {
    answer_feedback: source === 'choice' ? choiceRating(value) : thumb,
    source: photoQa ? 'Image' : 'Chat Detail',
  });
}

/** A choice asked for something to be done with an answer, and may have rated it as well. */
export function answerActionSelected(action: string, rating?: string): void {
  sendLegacyCleverTap(LEGACY.answerActionSelected, {
    action,
    ...(rating !== undefined && { answer_feedback: choiceRating(rating) }),
  });
}

/** The feedback question of a follow-up session was answered. */
export function followUpFeedbackGiven(value: string): void {
  sendLegacyCleverTap(LEGACY.followUpFeedbackSubmitted, { session_feedback: choiceRating(value) });
}
