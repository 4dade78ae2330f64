import type { EventProperties } from '@/services/marketing/parameters';
import { flushHeldSignUp, SIGN_UP_EVENT } from './heldSignUp';
import { recordCleverTapEvent } from './record';
import {
  isCleverTapIdentified,
  isEmissionSuppressed,
  setCleverTapSessionListener,
} from './session';

/** Names that the CRM's campaigns have long relied on. */
export const LEGACY = {
  appLaunched: 'Student App Launched',
  signUpSucceeded: SIGN_UP_EVENT,
  learningItemSelected: 'Learning Item Selected',
  mockTestActionSelected: 'Mock Test Detail Action Selected',
  coachRatingSent: 'Counseling Session Rating Send CTA Button Tapped',
  lessonRatingSent: 'Live Courses Rating Send CTA Button Tapped',
  answerFeedbackSubmitted: 'Student Answer Feedback Submitted',
  answerActionSelected: 'Student Answer Action Selected',
  followUpFeedbackSubmitted: 'Student Follow-up Session Feedback Submitted',
} as const;

const MAX_WAITING = 20;
const MAX_COMMENT_LENGTH = 512;

let waiting: { name: string; properties?: EventProperties }[] = [];

/** Records the event, or keeps it until the CRM knows the student. */
export function sendLegacyCleverTap(name: string, properties?: EventProperties): void {
  if (isCleverTapIdentified() && !isEmissionSuppressed()) {
    recordCleverTapEvent(name, properties);
    return;
  }
  waiting = [...waiting, { name, properties }].slice(-MAX_WAITING);
}

/** The CRM refuses longer comments. */
export const clampRatingComment = (text: string) => text.slice(0, MAX_COMMENT_LENGTH);

setCleverTapSessionListener({
  onSynced() {
    const events = waiting;
    waiting = [];
    for (const { name, properties } of events) recordCleverTapEvent(name, properties);
    flushHeldSignUp();
  },
  onEnded() {
    waiting = [];
  },
});
