import { useQueryClient } from '@tanstack/react-query';
import { useNavigation } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { HeaderCloseButton } from '@/components/navigation/pickerSheet';
import { useSpokenStatus } from '@/components/status';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import { coachingKeys } from '@/data/coaching/coachingKeys';
import type { OnboardingChecklist } from '@/data/coaching/counselingRecords';
import { type Translate, useTranslation } from '@/localization';
import { useColor } from '@/utils/theme';
import { useLockedExit } from '../useLockedExit';
import { type MatchingPhase, useCoachMatching } from './useCoachMatching';
import { useDismissMatchFlow } from './useDismissMatchFlow';

const ids = TestIDs.coaching.onboarding.matching;

type Copy = { title: string; description: string };

function copyOf(phase: Exclude<MatchingPhase, 'matched'>, hadCoach: boolean, t: Translate): Copy {
  if (phase === 'noCoach') {
    return {
      title: t('v3.coaching.onboarding.matching.empty.title'),
      description: t('v3.coaching.onboarding.matching.empty.description'),
    };
  }
  if (phase === 'failed') {
    return {
      title: t('v3.coaching.onboarding.matching.error.title'),
      description: t('v3.coaching.onboarding.matching.error.description'),
    };
  }
  return hadCoach
    ? {
        title: t('v3.coaching.onboarding.assignedCoach.pendingLabel'),
        description: t('v3.coaching.onboarding.assignedCoach.pendingDescription'),
      }
    : {
        title: t('v3.coaching.onboarding.matching.label'),
        description: t('v3.coaching.onboarding.matching.description'),
      };
}

/** Whether the student has a coach already, who only has to be made ready. */
function useHadCoach(): boolean {
  const queryClient = useQueryClient();
  const [hadCoach] = useState(() => {
    const key = coachingKeys.onboardingChecklist();
    return Boolean(queryClient.getQueryData<OnboardingChecklist>(key)?.coach);
  });
  return hadCoach;
}

/** The wait for a coach, who then introduces themselves on the next screen. */
export function CoachMatchingScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const hadCoach = useHadCoach();
  const close = useDismissMatchFlow();
  const { phase, isBusy, retry } = useCoachMatching();
  const { isLocked, leave } = useLockedExit(isBusy || phase === 'matched', {
    owner: 'CoachMatchingScreen',
    customLeft: true,
    whileBlurred: true,
  });

  useEffect(() => {
    if (phase !== 'matched') return;
    leave('replace', () => navigation.dispatch(StackActions.replace('coach')));
  }, [phase, leave, navigation]);

  const copy = phase === 'matched' ? undefined : copyOf(phase, hadCoach, t);
  useSpokenStatus(
    copy && (phase === 'matching' ? copy.title : `${copy.title}. ${copy.description}`),
  );

  return (
    <View testID={ids.screen} className="bg-background flex-1">
      <NativeHeader
        back={false}
        left={() =>
          isLocked ? null : (
            <HeaderCloseButton
              label={t('v3.coaching.onboarding.a11y.close')}
              testID={ids.close}
              onPress={close}
            />
          )
        }
      />
      {copy && phase !== 'matched' && <Phase phase={phase} copy={copy} onRetry={retry} />}
    </View>
  );
}

interface PhaseProps {
  phase: Exclude<MatchingPhase, 'matched'>;
  copy: Copy;
  onRetry: () => void;
}

function Phase({ phase, copy, onRetry }: PhaseProps) {
  const { t } = useTranslation();
  const spinner = useColor('--color-muted-foreground');
  if (phase === 'matching') {
    return (
      <VyoMessage mood="thinking" testID={ids.waiting} {...copy}>
        <ActivityIndicator size="large" color={spinner} />
      </VyoMessage>
    );
  }
  if (phase === 'noCoach') return <VyoMessage mood="greeting" testID={ids.noCoach} {...copy} />;
  return (
    <VyoMessage mood="puzzled" testID={ids.error} {...copy}>
      <Button variant="outline" testID={ids.retry} onPress={onRetry}>
        <Text>{t('v3.coaching.onboarding.matching.error.retry')}</Text>
      </Button>
    </VyoMessage>
  );
}
