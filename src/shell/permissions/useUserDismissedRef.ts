import { useNavigation, useRoute } from 'expo-router';
import { type RefObject, useEffect, useRef } from 'react';
import { isDismissal } from '@/components/navigation/sheetDismissal';
import { subscribeHardwareBack } from '@/platform/hardwareBack';

interface UserDismissal {
  isDismissed: boolean;
  /** Runs if it turns out, a moment after the sheet has gone, that the student removed it. */
  onDismissed?: () => void;
}

/** Knows whether the student dragged the screen away or pressed the back key. */
export function useUserDismissedRef(): RefObject<UserDismissal> {
  const dismissal = useRef<UserDismissal>({ isDismissed: false });
  const navigation = useNavigation();
  const { key } = useRoute();

  useEffect(() => {
    let backPressedAt = 0;
    const stopBack = subscribeHardwareBack(() => {
      backPressedAt = Date.now();
      return false;
    });
    const stopRemoval = navigation.addListener('beforeRemove', ({ data: { action } }) => {
      const { current } = dismissal;
      if (current.isDismissed || !isDismissal(action, key, backPressedAt)) return;
      current.isDismissed = true;
      current.onDismissed?.();
    });
    return () => {
      stopBack();
      // The removal may be told in the same turn, after the screen has gone.
      queueMicrotask(stopRemoval);
    };
  }, [navigation, key]);

  return dismissal;
}
