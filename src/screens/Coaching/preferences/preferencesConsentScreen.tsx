import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { acknowledgeAlert } from '@/components/status';
import { TestIDs } from '@/components/ui/testIds';
import { RECORDING_PERMISSION_GRANTED } from '@/data/coaching/counselingRecords';
import { useSaveTrackingDecision } from '@/data/coaching/useSaveTrackingDecision';
import { useTranslation } from '@/localization';
import { sessionTrackingDetail } from '../onboarding/copy';
import { OnboardingTaskSheet } from '../onboarding/onboardingTaskSheet';

const { text, ...ids } = TestIDs.coaching.preferences.consent;

/** What the student agrees to before their sessions are recorded. */
export function PreferencesConsentScreen() {
  const { t } = useTranslation();
  const close = useCloseScreen();
  const { save, saving } = useSaveTrackingDecision();
  const { exit } = useNavigationBusyLock(saving);

  const accept = async () => {
    const result = await save(RECORDING_PERMISSION_GRANTED);
    if (result === 'saved') exit(close);
    if (result === 'failed') {
      acknowledgeAlert(
        t('v3.coaching.preferences.saveError.title'),
        t('v3.coaching.preferences.saveError.message'),
      );
    }
  };
  return (
    <OnboardingTaskSheet
      detail={sessionTrackingDetail(t)}
      initialStep="consent"
      isPending={saving}
      onDismiss={close}
      onAccept={() => void accept()}
      onDecline={() => {
        close();
        return undefined;
      }}
      testIDs={{ ...ids, consent: text }}
    />
  );
}
