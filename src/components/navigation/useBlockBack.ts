import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { subscribeHardwareBack } from '@/platform/hardwareBack';

const swallow = () => true;

/** Makes the back key do nothing while the screen is focused. */
export function useBlockBack(isEnabled = true): void {
  useFocusEffect(
    useCallback(() => (isEnabled ? subscribeHardwareBack(swallow) : undefined), [isEnabled]),
  );
}
