import { BlurTargetView } from 'expo-blur';
import { createContext, type ReactNode, type RefObject, useRef } from 'react';
import { StyleSheet, type View } from 'react-native';

export const BlurTargetContext = createContext<RefObject<View | null> | undefined>(undefined);

interface MediaUnderGlassProps {
  /** Fills the parent, behind the children. */
  media: ReactNode;
  children: ReactNode;
}

/**
 * Lets glass controls blur the picture behind them. Android can blur only what a control is told to
 * blur, and never a camera preview or a video, which the system draws past the app: controls outside
 * this component are translucent there.
 */
export function MediaUnderGlass({ media, children }: MediaUnderGlassProps) {
  const target = useRef<View>(null);
  return (
    <BlurTargetContext value={target}>
      <BlurTargetView ref={target} style={StyleSheet.absoluteFill}>
        {media}
      </BlurTargetView>
      {children}
    </BlurTargetContext>
  );
}
