import { type NativeStackNavigationOptions, useNavigation } from 'expo-router';
import { usePreventRemove } from 'expo-router/react-navigation';
import { useLayoutEffect, useMemo, useState } from 'react';
import { AlignedHeaderBackButton } from '@/components/navigation/nativeHeader/alignedHeaderBackButton';
import { useColor } from '@/utils/theme';
import { createLockHold } from './lockHold';
import { useExitWindow } from './useExitWindow';

type BusyLockOptions = {
  /** Shows a disabled back button while busy, in place of none. */
  keepBackVisible?: boolean;
  /** The screen draws its own control on the left. */
  customLeft?: boolean;
  /** Told each time the screen was kept from going away. */
  onPrevented?: () => void;
};

export type NavigationBusyLock = {
  /** Locks the screen even while it is not busy. Returns the disarm function. */
  arm: () => () => void;
  /** Lets one navigation of the screen's own pass. */
  exit: (navigate: () => void) => void;
};

/** Keeps a busy screen from being left, and the shell from navigating meanwhile. */
export function useNavigationBusyLock(
  isBusy: boolean,
  { keepBackVisible = false, customLeft = false, onPrevented }: BusyLockOptions = {},
): NavigationBusyLock {
  const [hold] = useState(createLockHold);
  const [arms, setArms] = useState(0);
  const { isOpen, exit } = useExitWindow();

  useLayoutEffect(() => {
    hold.mount();
    return hold.unmount;
  }, [hold]);
  useLayoutEffect(() => hold.setBusy(isBusy), [hold, isBusy]);

  usePreventRemove((isBusy || arms > 0) && !isOpen, () => onPrevented?.());
  useBusyHeader(isBusy, keepBackVisible, customLeft);

  return useMemo(() => {
    const arm = () => {
      let isArmed = true;
      hold.arm();
      setArms((count) => count + 1);
      return () => {
        if (!isArmed) return;
        isArmed = false;
        hold.disarm();
        setArms((count) => count - 1);
      };
    };
    return { arm, exit };
  }, [hold, exit]);
}

function useBusyHeader(isBusy: boolean, keepBackVisible: boolean, customLeft: boolean): void {
  const navigation = useNavigation();
  const foreground = useColor('--color-foreground');
  useLayoutEffect(() => {
    const options: NativeStackNavigationOptions = {
      gestureEnabled: !isBusy,
      headerBackVisible: !customLeft && !isBusy,
    };
    if (keepBackVisible) {
      options.headerLeft = isBusy
        ? () => <AlignedHeaderBackButton disabled tintColor={foreground} />
        : undefined;
    }
    navigation.setOptions(options);
  }, [navigation, isBusy, keepBackVisible, customLeft, foreground]);
}
