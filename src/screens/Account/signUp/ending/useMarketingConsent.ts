import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { setMarketingConsent } from '@/data/account/newAccount';
import { reportTrack } from '@/services/analytics/report';

/** Records whether a newcomer wants to hear of campaigns. */
export function useMarketingConsent() {
  return useInteractiveMutation({
    mutationKey: ['onboarding', 'marketingConsent'],
    mutationFn: setMarketingConsent,
    onSuccess: (_, granted) =>
      reportTrack('Sign-up Consent Recorded', { entry_point: 'sign_up', granted }),
  });
}
