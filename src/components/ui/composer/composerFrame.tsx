/*
 * Puts the composer on a sheet of glass where that is available and in a plain bordered box
 * elsewhere. The glass lies behind the content and catches touches that the content does not take;
 * a short, still touch on it is passed on as a tap. Start and end of a touch are compared through
 * a ref, so touching causes no render.
 */
import { GlassView } from 'expo-glass-effect';
import { type ReactNode, useRef } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { useUniwind, withUniwind } from 'uniwind';
import { useGlassComposerAvailable } from '../theme';

const Glass = withUniwind(GlassView);

/**
 * Compared with a squared distance, so this is ten points of travel. Moving 6 across and 7 down
 * gives 85 and is a tap; 6 and 8 gives exactly 100 and is not.
 */
const GLASS_TAP_MAX_TRAVEL_SQ = 100;
const GLASS_TAP_MAX_DURATION_MS = 500;

interface TouchPoint {
  x: number;
  y: number;
  t: number;
}

const touchPoint = ({ nativeEvent }: GestureResponderEvent): TouchPoint => ({
  x: nativeEvent.pageX,
  y: nativeEvent.pageY,
  t: nativeEvent.timestamp,
});

/** A tap, not the end of a swipe or a long press. */
const isGlassTap = (start: TouchPoint, end: TouchPoint): boolean =>
  (end.x - start.x) ** 2 + (end.y - start.y) ** 2 < GLASS_TAP_MAX_TRAVEL_SQ &&
  end.t - start.t < GLASS_TAP_MAX_DURATION_MS;

interface GlassBackgroundProps {
  isInteractive: boolean;
  onTap: () => void;
}

function GlassBackground({ isInteractive, onTap }: GlassBackgroundProps) {
  const { theme } = useUniwind();
  const start = useRef<TouchPoint>(undefined);
  return (
    <Glass
      glassEffectStyle="regular"
      colorScheme={theme === 'dark' ? 'dark' : 'light'}
      isInteractive={isInteractive}
      className="absolute inset-0 rounded-md"
      style={{ borderCurve: 'continuous' }}
      onTouchStart={(event) => {
        start.current = touchPoint(event);
      }}
      onTouchEnd={(event) => {
        const began = start.current;
        // Emptied before the check, so an end without a start of its own cannot count as a tap.
        start.current = undefined;
        if (isInteractive && began && isGlassTap(began, touchPoint(event))) onTap();
      }}
    />
  );
}

interface ComposerFrameProps extends GlassBackgroundProps {
  /** Without its glass, where there is any. */
  chromeHidden: boolean;
  children: ReactNode;
}

/** Glass where the platform draws the composer on it, else a plain bordered field. */
export function ComposerFrame({ chromeHidden, children, ...glass }: ComposerFrameProps) {
  if (!useGlassComposerAvailable()) {
    return <View className="border-input bg-background rounded-md border">{children}</View>;
  }
  // The transparent border takes the same room as the visible one of the plain box. Children come
  // after the glass and so lie above it.
  return (
    <View pointerEvents="box-none" className="rounded-md border border-transparent">
      {chromeHidden ? null : <GlassBackground {...glass} />}
      {children}
    </View>
  );
}
