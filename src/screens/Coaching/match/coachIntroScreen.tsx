import { useQueryClient } from '@tanstack/react-query';
import { View } from 'react-native';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { HeaderCloseButton } from '@/components/navigation/pickerSheet';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { TestIDs } from '@/components/ui/testIds';
import { coachingKeys } from '@/data/coaching/coachingKeys';
import { useOnboardingChecklist } from '@/data/coaching/onboardingChecklist';
import { useTranslation } from '@/localization';
import { CoachBioScreen } from './coachBioScreen';
import { resolveCoachIntroduction } from './coachIntroduction';
import { useDismissMatchFlow } from './useDismissMatchFlow';

const ids = TestIDs.coaching.onboarding.coach;

/** The coach introduces themselves to a student who has just been matched with them. */
export function CoachIntroScreen() {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  const { checklist, status } = useOnboardingChecklist();
  const coach = checklist?.coach;
  const { exit } = useNavigationBusyLock(Boolean(coach), { customLeft: true });
  const dismissMatchFlow = useDismissMatchFlow();

  const finish = () => {
    void queryClient.invalidateQueries({ queryKey: coachingKeys.all });
    exit(dismissMatchFlow);
  };

  return (
    <View testID={ids.screen} className="bg-background flex-1">
      <NativeHeader
        back={false}
        left={() => (
          <HeaderCloseButton
            label={t('v3.coaching.onboarding.a11y.close')}
            testID={ids.close}
            onPress={finish}
          />
        )}
      />
      <CoachBioScreen
        data={coach ? resolveCoachIntroduction(coach, t) : undefined}
        hasFailed={status === 'error'}
        onAction={finish}
      />
    </View>
  );
}
