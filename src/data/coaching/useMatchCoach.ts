import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { COUNSELING_QUERY_KEY_ROOT } from './coachingKeys';
import { matchOnboardingCoach } from './counselingService';

/** Asks for a coach. Gives the checklist, in which there is none when nobody was found. */
export const useMatchCoach = () =>
  useInteractiveMutation({
    mutationKey: [COUNSELING_QUERY_KEY_ROOT, 'onboarding', 'match'],
    mutationFn: matchOnboardingCoach,
    retry: false,
  });
