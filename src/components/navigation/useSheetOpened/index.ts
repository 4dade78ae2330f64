import { type NativeStackNavigationProp, useNavigation } from 'expo-router';
import type { ParamListBase } from 'expo-router/react-navigation';
import { useEffect, useEffectEvent } from 'react';

/** For the content of a sheet or page: calls back when that has come up. */
export function useSheetOpened(onOpened: () => void): void {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const handleOpened = useEffectEvent(onOpened);
  useEffect(
    () =>
      navigation.addListener('transitionEnd', ({ data }) => {
        if (!data.closing) handleOpened();
      }),
    [navigation],
  );
}
