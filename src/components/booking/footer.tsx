import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useToastsAboveFooter } from '@/data/app/toastChromeStore';

/** The bar at the bottom of a page that ends in one action. */
export function SessionBookingFooter({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      onLayout={useToastsAboveFooter()}
      className="border-border bg-background border-t"
      style={{ paddingBottom: bottom }}
    >
      <View className="w-full max-w-[480px] gap-3 self-center px-4 py-3">{children}</View>
    </View>
  );
}
