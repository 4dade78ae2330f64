import { cloneElement, isValidElement, type ReactNode } from 'react';
import {
  type AccessibilityState,
  ActivityIndicator,
  type GestureResponderEvent,
  Pressable as PlatformPressable,
  type PressableProps as PlatformPressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { fittingText } from '@/platform/fittingText';
import { isIOS } from '@/platform/platformFacts';
import { useSpokenHint } from '@/platform/spokenHint';
import { DEFAULT_PRESS_GUARD_MS, useGuardedPress } from '@/utils/react/useGuardedPress';
import { useColors } from '@/utils/theme';
import { Text, type TextWeight } from '../brandText';
import { cn } from '../cn';
import type { IconProps } from '../icon';
import { ariaState } from '../parts/ariaState';
import { type Hierarchy, LABEL_ROOM, lookOf, RADII, SIZES, type Variant } from './look';

export interface ButtonProps
  extends Omit<PlatformPressableProps, 'children' | 'onPress' | 'disabled' | 'style'> {
  /** The label, and what a screen reader says unless told otherwise. */
  children?: string;
  hierarchy?: Hierarchy;
  variant?: Variant;
  size?: keyof typeof SIZES;
  form?: keyof typeof RADII;
  leftIcon?: ReactNode;
  rightIcon?: ReactNode;
  iconOnly?: boolean;
  loading?: boolean;
  disabled?: boolean;
  fullWidth?: boolean;
  fontWeight?: TextWeight;
  adjustsFontSizeToFit?: boolean;
  debounceMs?: number;
  /** May give a promise; further presses wait for it. */
  onPress?: (event: GestureResponderEvent) => unknown;
  style?: StyleProp<ViewStyle>;
  accessibilityState?: AccessibilityState;
}

/** The button of the product's own design language. */
export function Button({
  children,
  hierarchy = 'primary',
  variant = 'brand',
  size = 'md',
  form = 'default',
  leftIcon,
  rightIcon,
  iconOnly = false,
  loading = false,
  disabled = false,
  fullWidth = false,
  fontWeight = 'medium',
  adjustsFontSizeToFit = false,
  debounceMs = DEFAULT_PRESS_GUARD_MS,
  onPress,
  style,
  className,
  accessibilityLabel = children,
  accessibilityHint,
  accessibilityState,
  ...props
}: ButtonProps) {
  const isInactive = disabled || loading;
  const guardedPress = useGuardedPress(isInactive ? undefined : onPress, debounceMs);
  const spokenHint = useSpokenHint(accessibilityHint);
  const { iconSize, lineHeight, fontSize, ...spec } = SIZES[size];
  const look = lookOf(hierarchy, variant);
  // Taken from the padding, so that buttons side by side are equally high.
  const borderWidth = hierarchy === 'secondary' ? 1.5 : 0;
  const [contentColor, rippleColor] = useColors(
    look.content,
    look.isFilled ? '--color-ripple-ink-on-filled' : '--color-ripple-ink',
  );

  const icon = (element: ReactNode) =>
    isValidElement<IconProps>(element)
      ? cloneElement(element, {
          'aria-hidden': true,
          width: iconSize,
          height: iconSize,
          color: contentColor,
          stroke: contentColor,
        })
      : element;

  return (
    <PlatformPressable
      role="button"
      accessibilityLabel={accessibilityLabel}
      {...spokenHint}
      {...ariaState({ ...accessibilityState, disabled: isInactive, busy: loading })}
      disabled={isInactive}
      android_ripple={isInactive ? null : { color: rippleColor, foreground: true }}
      className={cn(
        'flex-row items-center justify-center',
        look.container,
        !isInactive && (look.isFilled ? 'press-ink press-ink-on-filled' : 'press-ink'),
        fullWidth && 'w-full',
        isInactive && 'opacity-disabled',
        className,
      )}
      style={({ pressed }) => [
        {
          paddingVertical: spec.paddingVertical - borderWidth,
          paddingHorizontal: iconOnly ? spec.paddingVertical : spec.paddingHorizontal,
          borderRadius: RADII[form],
          borderWidth,
          gap: spec.gap,
        },
        !isInactive && { overflow: 'hidden' },
        isIOS && pressed && !isInactive && { opacity: 0.7 },
        style,
      ]}
      onPress={guardedPress}
      {...props}
    >
      {loading ? (
        <ActivityIndicator
          aria-hidden
          size="small"
          color={contentColor}
          style={{ height: lineHeight }}
        />
      ) : (
        <>
          {icon(leftIcon)}
          {!iconOnly && children ? (
            <Text
              ref={adjustsFontSizeToFit ? fittingText : undefined}
              variant={fontWeight}
              numberOfLines={1}
              adjustsFontSizeToFit={adjustsFontSizeToFit}
              className={cn(
                look.label,
                fullWidth && !leftIcon && !rightIcon && 'flex-1',
                'text-center shrink',
              )}
              style={{ fontSize, lineHeight, ...LABEL_ROOM }}
            >
              {children}
            </Text>
          ) : null}
          {icon(rightIcon)}
        </>
      )}
    </PlatformPressable>
  );
}
