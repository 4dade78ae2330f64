import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useKeyCommands } from '@/platform/keyCommands';
import { announce } from '@/platform/screenReader';
import type { Size } from '../mediaGeometry';
import { useZoomGestures } from './useZoomGestures';

export interface ZoomA11yLabels {
  label: string;
  zoomIn: string;
  zoomOut: string;
  zoomLevel: (percent: number) => string;
}

interface ZoomablePageProps extends Size {
  /** Whether its gestures work. */
  active: boolean;
  zoomed: boolean;
  onZoomedChange: (isZoomed: boolean) => void;
  a11y?: ZoomA11yLabels;
  children: ReactNode;
}

const LIGHTBOX_A11Y_ZOOM_FACTOR = 2;

export function ZoomablePage({
  width,
  height,
  active,
  zoomed,
  onZoomedChange,
  a11y,
  children,
}: ZoomablePageProps) {
  const page = { width, height };
  const { gesture, pageStyle, settledScale, zoomBy } = useZoomGestures({
    page,
    isActive: active,
    isZoomed: zoomed,
    onZoomedChange,
  });

  const levelOf = (scale: number) => a11y?.zoomLevel(Math.round(scale * 100));
  const zoomAloud = (factor: number) => {
    const level = levelOf(zoomBy(factor));
    if (level) announce(level);
  };
  const zoomIn = () => zoomAloud(LIGHTBOX_A11Y_ZOOM_FACTOR);
  const zoomOut = () => zoomAloud(1 / LIGHTBOX_A11Y_ZOOM_FACTOR);
  useKeyCommands(active ? { '+': zoomIn, '-': zoomOut } : {});

  return (
    <View
      style={[styles.page, page]}
      {...(active &&
        a11y && {
          accessible: true,
          role: 'img',
          'aria-label': a11y.label,
          'aria-valuetext': zoomed ? levelOf(settledScale) : undefined,
          accessibilityActions: [
            { name: 'zoomIn', label: a11y.zoomIn },
            { name: 'zoomOut', label: a11y.zoomOut },
          ],
          onAccessibilityAction: ({ nativeEvent }) =>
            nativeEvent.actionName === 'zoomIn' ? zoomIn() : zoomOut(),
        })}
    >
      <GestureDetector gesture={gesture} touchAction={zoomed ? 'none' : 'pan-x'}>
        <Animated.View
          // The detector forgets its own touch action when one of its gestures is switched off.
          className={zoomed ? 'touch-none select-none' : 'touch-pan-x select-none'}
          style={[page, pageStyle]}
        >
          {children}
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({ page: { overflow: 'hidden' } });
