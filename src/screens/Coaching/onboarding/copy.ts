import CalendarPlus from 'lucide-react-native/icons/calendar-plus';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import FileText from 'lucide-react-native/icons/file-text';
import Sparkles from 'lucide-react-native/icons/sparkles';
import UserCheck from 'lucide-react-native/icons/user-check';
import Video from 'lucide-react-native/icons/video';
import type { IconComponent } from '@/components/ui/icon';
import type { TranslateFn } from '@/localization';

export type OnboardingBenefit = {
  id: string;
  icon: IconComponent;
  title: string;
  description: string;
};

export type OnboardingConsentCopy = {
  title: string;
  /** Its paragraphs. */
  body: string[];
  accept: string;
  decline: string;
};

/** What the sheet of a task says. */
export type OnboardingTaskDetail = {
  title: string;
  description: string;
  benefits: OnboardingBenefit[];
  action: string;
  /** To be read before the task can be done. */
  consent?: OnboardingConsentCopy;
};

const GOOGLE = 'v3.coaching.onboarding.google';
const TRACKING = 'v3.coaching.onboarding.sessionTracking';

const googleBenefits = [
  ['attendance', UserCheck],
  ['recording', Video],
  ['calendar', CalendarPlus],
] as const;

const trackingBenefits = [
  ['recording', CircleCheck],
  ['summary', FileText],
  ['support', Sparkles],
] as const;

const googleDetail = (t: TranslateFn): OnboardingTaskDetail => ({
  title: t(`${GOOGLE}.title`),
  description: t(`${GOOGLE}.detailDescription`),
  benefits: googleBenefits.map(([id, icon]) => ({
    id,
    icon,
    title: t(`${GOOGLE}.benefit.${id}.title`),
    description: t(`${GOOGLE}.benefit.${id}.description`),
  })),
  action: t(`${GOOGLE}.action`),
});

export const sessionTrackingDetail = (t: TranslateFn): OnboardingTaskDetail => ({
  title: t(`${TRACKING}.title`),
  description: t(`${TRACKING}.description`),
  benefits: trackingBenefits.map(([id, icon]) => ({
    id,
    icon,
    title: t(`${TRACKING}.benefit.${id}.title`),
    description: t(`${TRACKING}.benefit.${id}.description`),
  })),
  action: t(`${TRACKING}.action`),
  consent: {
    title: t(`${TRACKING}.consent.title`),
    body: ([1, 2, 3, 4] as const).map((paragraph) => t(`${TRACKING}.consent.body${paragraph}`)),
    accept: t(`${TRACKING}.consent.accept`),
    decline: t(`${TRACKING}.consent.decline`),
  },
});

/** All words of the tasks before coaching. Some students have a coach already. */
export const onboardingCopy = (t: TranslateFn, hasCoach = false) => ({
  title: t('v3.coaching.onboarding.title'),
  description: t(
    hasCoach
      ? 'v3.coaching.onboarding.assignedCoach.description'
      : 'v3.coaching.onboarding.description',
  ),
  tasks: {
    google_account: {
      title: t(`${GOOGLE}.title`),
      description: t(`${GOOGLE}.description`),
      detail: googleDetail(t),
    },
    recording_permission: {
      title: t(`${TRACKING}.title`),
      description: t(`${TRACKING}.description`),
      detail: sessionTrackingDetail(t),
      answered: {
        granted: t(`${TRACKING}.successToast`),
        denied: t(`${TRACKING}.declinedToast.title`),
      },
    },
  },
});
