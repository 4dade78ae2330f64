import { Portal } from '@rn-primitives/portal';
import * as Slot from '@rn-primitives/slot';
import {
  createContext,
  Fragment,
  type ReactNode,
  useContext,
  useId,
  useRef,
  useState,
} from 'react';
import {
  Pressable as PlatformPressable,
  useWindowDimensions,
  View,
  type ViewProps,
} from 'react-native';
import { FadeOut } from 'react-native-reanimated';
import { useAndroidBackHandler } from '@/components/navigation/useAndroidBackHandler';
import { AboveScreens } from '@/platform/aboveScreens';
import { NativeOnlyAnimatedView } from './animatedView';
import { cn } from './cn';
import { Pressable, type PressableProps } from './pressable';
import { TextClassContext } from './variantText';

type Side = 'top' | 'bottom';

interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

const WINDOW_MARGIN = 8;

const slideIn = (fromY: number, durationMs: number) => ({
  animationName: {
    from: { opacity: 0, transform: [{ translateY: fromY }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: durationMs,
});

const ENTERING = { top: slideIn(3, 150), bottom: slideIn(-5, 300) };

/** Where the trigger stands while the bubble is open. */
const TooltipContext = createContext<{
  anchor: Frame | null;
  setAnchor: (anchor: Frame | null) => void;
}>({ anchor: null, setAnchor: () => {} });

/** Holds a trigger and the bubble that a long press on it opens. */
export function Tooltip({ children }: { children: ReactNode }) {
  const [anchor, setAnchor] = useState<Frame | null>(null);
  return <TooltipContext value={{ anchor, setAnchor }}>{children}</TooltipContext>;
}

interface TooltipTriggerProps extends PressableProps {
  /** Makes the single child the trigger. */
  asChild?: boolean;
}

export function TooltipTrigger({ asChild = false, ...props }: TooltipTriggerProps) {
  const { setAnchor } = useContext(TooltipContext);
  const trigger = useRef<View>(null);
  const open = () =>
    trigger.current?.measureInWindow((x, y, width, height) => setAnchor({ x, y, width, height }));
  const Component = asChild ? Slot.Pressable : Pressable;
  return <Component ref={trigger} onLongPress={open} {...props} />;
}

interface TooltipContentProps extends ViewProps {
  side?: Side;
  /** The gap between trigger and bubble. */
  sideOffset?: number;
  portalHost?: string;
}

export function TooltipContent({ portalHost, ...props }: TooltipContentProps) {
  const { anchor, setAnchor } = useContext(TooltipContext);
  const name = useId();
  if (!anchor) return null;
  const Layer = portalHost ? Fragment : AboveScreens;
  return (
    <Portal name={name} hostName={portalHost}>
      <Layer key={name}>
        <OpenTooltip anchor={anchor} onClose={() => setAnchor(null)} {...props} />
      </Layer>
    </Portal>
  );
}

interface OpenTooltipProps extends Omit<TooltipContentProps, 'portalHost'> {
  anchor: Frame;
  onClose: () => void;
}

function OpenTooltip({
  anchor,
  onClose,
  side = 'top',
  sideOffset = 4,
  className,
  ...props
}: OpenTooltipProps) {
  const window = useWindowDimensions();
  const [width, setWidth] = useState<number>();

  useAndroidBackHandler(onClose);

  const centered = anchor.x + (anchor.width - (width ?? 0)) / 2;
  const furthestLeft = window.width - (width ?? 0) - WINDOW_MARGIN;
  const left = Math.max(WINDOW_MARGIN, Math.min(centered, furthestLeft));
  const place =
    side === 'top'
      ? { left, bottom: window.height - anchor.y + sideOffset }
      : { left, top: anchor.y + anchor.height + sideOffset };

  return (
    <View className="pointer-events-auto absolute inset-0 z-50">
      <PlatformPressable aria-hidden onPress={onClose} className="absolute inset-0" />
      <NativeOnlyAnimatedView
        exiting={FadeOut}
        pointerEvents="none"
        className="absolute"
        style={[place, ENTERING[side]]}
      >
        <TextClassContext value="text-primary-foreground text-xs">
          <View
            role="tooltip"
            onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
            className={cn(
              'bg-primary rounded-md px-3 py-2 sm:py-1.5',
              width === undefined && 'opacity-0',
              className,
            )}
            {...props}
          />
        </TextClassContext>
      </NativeOnlyAnimatedView>
    </View>
  );
}
