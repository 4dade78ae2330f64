import type { AskTarget } from '@/data/conversations/agents';
import type { Consent } from '@/data/conversations/consent';
import { trackEvent } from '@/services/marketing/trackEvent';

export const ASK_EVENTS = {
  entryTapped: 'soru_cozum_ask_entry_tapped',
  introShown: 'soru_cozum_ask_intro_shown',
  introCompleted: 'soru_cozum_ask_intro_completed',
  consentShown: 'soru_cozum_ask_consent_shown',
  consentAccepted: 'soru_cozum_ask_consent_accepted',
  questionSent: 'soru_cozum_question_sent',
  tutorReturnShown: 'soru_cozum_tutor_return_shown',
  bannerSeen: 'soru_cozum_renewal_banner_seen',
  videoPlayed: 'soru_cozum_renewal_video_played',
} as const;

/** Where a question was begun: at an entry of the inbox, in an open conversation, elsewhere. */
export type QuestionOrigin = 'entry' | 'plus' | 'other';

const consentLabel = (consent: Consent) => (consent === 'granted' ? 'granted' : 'locked');

export const trackEntryTapped = (target: AskTarget): void =>
  trackEvent(ASK_EVENTS.entryTapped, { target });

export const trackIntroShown = (target: AskTarget, consent: Consent): void =>
  trackEvent(ASK_EVENTS.introShown, { target, consent: consentLabel(consent) });

export const trackIntroCompleted = (target: AskTarget, consent: Consent): void =>
  trackEvent(ASK_EVENTS.introCompleted, { target, consent: consentLabel(consent) });

export const trackConsentShown = (target: AskTarget): void =>
  trackEvent(ASK_EVENTS.consentShown, { target });

export const trackConsentAccepted = (target: AskTarget): void =>
  trackEvent(ASK_EVENTS.consentAccepted, { target });

export const trackQuestionSent = (target: AskTarget, origin: QuestionOrigin): void =>
  trackEvent(ASK_EVENTS.questionSent, { target, origin });

export const trackTutorReturnShown = (durationMs: number): void =>
  trackEvent(ASK_EVENTS.tutorReturnShown, { duration_ms: durationMs });

export const trackBannerSeen = (): void => trackEvent(ASK_EVENTS.bannerSeen);

export const trackVideoPlayed = (): void => trackEvent(ASK_EVENTS.videoPlayed);
