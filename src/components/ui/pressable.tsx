import type { Ref } from 'react';
import {
  type GestureResponderEvent,
  Pressable as PlatformPressable,
  type PressableProps as PlatformPressableProps,
  type PressableStateCallbackType,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import { isIOS } from '@/platform/platformFacts';
import { useSpokenHint } from '@/platform/spokenHint';
import { DEFAULT_PRESS_GUARD_MS, useGuardedPress } from '@/utils/react/useGuardedPress';
import { cn } from './cn';
import { ariaState } from './parts/ariaState';
import { useReduceMotion } from './systemSettings';
import { type RippleTone, useRippleColor } from './theme';

export { useReduceMotion } from './systemSettings';

export interface RippleOptions {
  tone?: RippleTone;
  /** Replaces the tone's colour. */
  color?: string;
  borderless?: boolean;
  radius?: number;
  /** Draws the ink over the content; on unless the ripple is borderless. */
  foreground?: boolean;
}

export interface PressableProps
  extends Omit<PlatformPressableProps, 'onPress' | 'disabled' | 'android_ripple'> {
  ref?: Ref<View>;
  /** May give a promise; further presses wait for it. */
  onPress?: ((event: GestureResponderEvent) => unknown) | null;
  disabled?: boolean;
  pressGuardMs?: number;
  disabledOpacity?: number;
  ripple?: false | RippleOptions;
  /** Keeps the ink inside the shape; on by default. */
  rippleClip?: boolean;
  /** What a press looks like where there is no ripple. */
  feedback?: 'opacity' | 'scale' | 'highlight' | 'none';
  pressedOpacity?: number;
  pressedScale?: number;
}

/** The press target of the design system: ink, a disabled look and a guard against double taps. */
export function Pressable({
  onPress,
  disabled = false,
  pressGuardMs = DEFAULT_PRESS_GUARD_MS,
  disabledOpacity,
  ripple = {},
  rippleClip = true,
  feedback = 'opacity',
  pressedOpacity,
  pressedScale = 0.97,
  accessibilityState,
  accessibilityHint,
  className,
  style,
  ...props
}: PressableProps) {
  const spokenHint = useSpokenHint(accessibilityHint);
  const guardedPress = useGuardedPress(onPress, pressGuardMs);
  const reduceMotion = useReduceMotion();
  const toneColor = useRippleColor(ripple ? ripple.tone : 'default');

  const ink = disabled || !ripple ? undefined : toRipple(ripple, toneColor);
  // iOS draws no ink: whatever would have it shows the press in another way.
  const isInked = ink !== undefined && !isIOS;
  const shrinks = !disabled && !isInked && feedback === 'scale' && !reduceMotion;
  const dims =
    !disabled &&
    !isInked &&
    (feedback === 'opacity' ||
      (feedback === 'highlight' && ink !== undefined) ||
      (feedback === 'scale' && pressedOpacity !== undefined));
  const clips = rippleClip && ink?.foreground && !ink.borderless;

  const pressStyle = (state: PressableStateCallbackType): StyleProp<ViewStyle> => [
    clips && { overflow: 'hidden' },
    disabled && disabledOpacity !== undefined && { opacity: disabledOpacity },
    state.pressed && shrinks && { transform: [{ scale: pressedScale }] },
    state.pressed && dims && { opacity: pressedOpacity ?? 0.7 },
    typeof style === 'function' ? style(state) : style,
  ];

  return (
    <PlatformPressable
      {...ariaState(accessibilityState, props.role)}
      {...spokenHint}
      {...props}
      className={cn(ink && inkClass(ripple), className)}
      disabled={disabled}
      onPress={guardedPress}
      android_ripple={ink}
      style={pressStyle}
    />
  );
}

function toRipple(options: RippleOptions, toneColor: string | undefined) {
  const borderless = options.borderless ?? false;
  return {
    color: options.color ?? toneColor,
    borderless,
    radius: options.radius,
    foreground: options.foreground ?? !borderless,
  };
}

/** The browser draws no ripple: there a class of the theme inks the pressed shape. */
const inkClass = (ripple: false | RippleOptions) =>
  ripple && ripple.tone === 'onFilled' ? 'press-ink press-ink-on-filled' : 'press-ink';
