import { type NativeStackNavigationProp, useNavigation } from 'expo-router';
import type { ParamListBase } from 'expo-router/react-navigation';
import { type RefObject, useEffect } from 'react';
import type { HeaderSearchHandle } from './nativeHeader';

const OPENING_MS = 700;

/** Gives a header's search field the focus, which it can't take before its screen has come up. */
export function useFocusOnceOpened(
  bar: RefObject<HeaderSearchHandle | null>,
  isWanted: boolean,
): void {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  useEffect(() => {
    if (!isWanted) return undefined;
    const focus = () => {
      stop();
      bar.current?.focus();
    };
    const late = setTimeout(focus, OPENING_MS);
    const unsubscribe = navigation.addListener('transitionEnd', ({ data }) => {
      if (!data.closing) focus();
    });
    const stop = () => {
      clearTimeout(late);
      unsubscribe();
    };
    return stop;
  }, [navigation, bar, isWanted]);
}
