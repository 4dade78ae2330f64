import { useNavigation } from 'expo-router';
import { useLayoutEffect } from 'react';
import { useBlockBack } from '@/components/navigation/useBlockBack';
import { useDisclaimerRequest } from './useDisclaimerRequest';
import { VyoDisclaimerSheet } from './vyoDisclaimerSheet';

/** The sheet on which a student agrees to learn with an AI tutor. It is asked for, never opened. */
export function VyoDisclaimerSheetScreen() {
  const navigation = useNavigation();
  const { isSubmitting, confirm, dismiss } = useDisclaimerRequest();
  useBlockBack(isSubmitting);
  useLayoutEffect(
    () => navigation.setOptions({ gestureEnabled: !isSubmitting }),
    [navigation, isSubmitting],
  );
  return <VyoDisclaimerSheet isSubmitting={isSubmitting} onConfirm={confirm} onDismiss={dismiss} />;
}
