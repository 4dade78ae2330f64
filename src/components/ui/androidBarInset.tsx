import type { ReactNode } from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

/** For a page whose bottom is somebody else's: what it holds sees no bottom inset. */
export function AndroidBarInset({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  return (
    <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>
      <View className="flex-1">{children}</View>
    </SafeAreaInsetsContext>
  );
}
