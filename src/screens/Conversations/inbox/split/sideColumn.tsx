import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';
import { Directions, Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { cubicBezier } from 'react-native-reanimated';
import { useTwoPageLeftPage } from '@/components/navigation/twoPage';
import { useAndroidBackHandler } from '@/components/navigation/useAndroidBackHandler';
import { cn } from '@/components/ui/cn';
import { useReduceMotion } from '@/components/ui/systemSettings';

const WIDTH = 360;
/** A swipe that begins this near to the window's edge brings the column. */
const SWIPE_EDGE = 80;
const SLIDE_MS = 280;
const EASING = cubicBezier(0.23, 1, 0.32, 1);

interface SideColumnProps {
  column: ReactNode;
  /** Whether the column lies over the content or stands beside it. */
  isOver: boolean;
  isShown: boolean;
  onShow: () => void;
  onDismiss: () => void;
  children: ReactNode;
}

/** Content with a column on its left that slides out of the window when it is not wanted. */
export function SideColumn({
  column,
  isOver,
  isShown,
  onShow,
  onDismiss,
  children,
}: SideColumnProps) {
  const width = useTwoPageLeftPage() || WIDTH;
  const reduceMotion = useReduceMotion();
  const slide = {
    transitionDuration: reduceMotion ? 0 : SLIDE_MS,
    transitionTimingFunction: EASING,
  };
  const swipe = Gesture.Fling()
    .enabled(isOver && !isShown)
    .direction(Directions.RIGHT)
    .hitSlop({ left: 0, width: SWIPE_EDGE })
    .runOnJS(true)
    .onStart(onShow);
  const isCovering = isOver && isShown;
  return (
    <View className="flex-1 overflow-hidden">
      <Animated.View
        className="bg-background absolute inset-y-0 left-0 z-20"
        style={{
          width,
          transform: [{ translateX: isShown ? 0 : -width }],
          transitionProperty: 'transform',
          ...slide,
        }}
      >
        <View
          aria-hidden={!isShown}
          className={cn(
            'border-border flex-1 border-r',
            // Out of the window, it must not take the keyboard's focus either.
            'web:transition-[visibility] web:duration-300',
            !isShown && 'web:invisible',
          )}
        >
          {column}
        </View>
      </Animated.View>
      <GestureDetector gesture={swipe}>
        <View className="flex-1" style={{ marginLeft: isOver || !isShown ? 0 : width }}>
          {children}
        </View>
      </GestureDetector>
      <Animated.View
        aria-hidden
        pointerEvents={isCovering ? 'auto' : 'none'}
        className="absolute inset-0 z-10 bg-black/40"
        style={{ opacity: isCovering ? 1 : 0, transitionProperty: 'opacity', ...slide }}
      >
        <Pressable tabIndex={-1} onPress={onDismiss} className="flex-1 cursor-auto" />
      </Animated.View>
      {isCovering && <DismissOnBack onDismiss={onDismiss} />}
    </View>
  );
}

function DismissOnBack({ onDismiss }: { onDismiss: () => void }) {
  useAndroidBackHandler(onDismiss);
  return null;
}
