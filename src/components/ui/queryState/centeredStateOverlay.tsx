import type { ReactNode } from 'react';
import { View } from 'react-native';

interface CenteredStateOverlayProps {
  children: ReactNode;
  /** The height of what stands above the message, such as a list's header. */
  topOffset?: number;
}

/**
 * Lays a message over a scrolling screen, a little above the middle. Around the message the screen
 * can still be touched, so that it can be pulled to refresh.
 */
export function CenteredStateOverlay({ children, topOffset = 0 }: CenteredStateOverlayProps) {
  return (
    <View pointerEvents="box-none" className="absolute inset-0">
      {topOffset > 0 && <View pointerEvents="none" style={{ height: topOffset }} />}
      <View pointerEvents="none" style={{ flex: 45 }} />
      <View pointerEvents="box-none" className="items-center px-6">
        {children}
      </View>
      <View pointerEvents="none" style={{ flex: 55 }} />
    </View>
  );
}
