import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { COUNSELING_QUERY_KEY_ROOT } from './coachingKeys';
import { linkOnboardingGoogleAccount } from './counselingService';

/** Links the Google account of a Firebase token. Gives the checklist that follows from it. */
export const useLinkGoogleAccount = () =>
  useInteractiveMutation({
    mutationKey: [COUNSELING_QUERY_KEY_ROOT, 'onboarding', 'google-account'],
    mutationFn: linkOnboardingGoogleAccount,
    retry: false,
  });
