import { useHeaderHeight } from 'expo-router/react-navigation';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { Animated, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useReduceMotion } from '@/components/ui/systemSettings';

const FADE_IN_MS = 180;

export const HostedPaneContext = createContext(false);
export const useIsHostedPane = (): boolean => useContext(HostedPaneContext);

export function usePaneFadeIn(): Animated.Value | 1 {
  const reduceMotion = useReduceMotion();
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (reduceMotion) return undefined;
    const fade = Animated.timing(opacity, {
      toValue: 1,
      duration: FADE_IN_MS,
      useNativeDriver: true,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity, reduceMotion]);
  return reduceMotion ? 1 : opacity;
}

function FadeIn({ children }: { children: ReactNode }) {
  const opacity = usePaneFadeIn();
  return <Animated.View style={{ flex: 1, opacity }}>{children}</Animated.View>;
}

/** The right page's content. A new `itemKey` fades in anew. */
export function TwoPagePane({ itemKey, children }: { itemKey: string; children: ReactNode }) {
  const headerHeight = useHeaderHeight();
  return (
    <HostedPaneContext value={true}>
      <View className="bg-background flex-1" style={{ paddingTop: headerHeight }}>
        <SafeAreaView edges={['right']} style={{ flex: 1 }}>
          <FadeIn key={itemKey}>{children}</FadeIn>
        </SafeAreaView>
      </View>
    </HostedPaneContext>
  );
}
