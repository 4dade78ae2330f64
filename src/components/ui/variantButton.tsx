import { cva, type VariantProps } from 'class-variance-authority';
import { useEffect, useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { fireHaptic, type HapticKind } from '@/services/haptics';
import { cn } from './cn';
import { IconClassContext } from './icon';
import { Pressable, type PressableProps } from './pressable';
import { TextClassContext } from './variantText';

const DEFAULT_DEDUPE_MS = 500;

const buttonVariants = cva(
  'shrink-0 flex-row items-center justify-center gap-2 rounded-md shadow-none',
  {
    variants: {
      variant: {
        default: 'bg-primary',
        destructive: 'bg-destructive dark:bg-destructive/60',
        outline: 'border-border bg-background dark:bg-input/30 dark:border-input border',
        secondary: 'bg-secondary',
        ghost: '',
        link: '',
      },
      size: {
        default: 'min-h-10 px-4 py-2',
        sm: 'min-h-9 gap-1.5 rounded-md px-3 py-1.5',
        lg: 'min-h-11 rounded-md px-6 py-2.5',
        icon: 'min-h-10 min-w-10',
      },
    },
  },
);

type ButtonVariants = VariantProps<typeof buttonVariants>;
type Variant = NonNullable<ButtonVariants['variant']>;

/** Of the texts and icons in a button. */
const CONTENT_COLORS: Record<Variant, string> = {
  default: 'text-primary-foreground',
  destructive: 'text-white',
  outline: '',
  secondary: 'text-secondary-foreground',
  ghost: '',
  link: 'text-primary-text',
};

const HAPTICS: Record<Variant, HapticKind> = {
  default: 'light',
  destructive: 'warning',
  outline: 'selection',
  secondary: 'selection',
  ghost: 'selection',
  link: 'none',
};

export interface ButtonProps
  extends Omit<PressableProps, 'pressGuardMs' | 'feedback' | 'ripple' | 'pressedScale'> {
  variant?: Variant;
  size?: NonNullable<ButtonVariants['size']>;
  hapticIntensity?: HapticKind;
  /** Presses this soon after an accepted one are dropped. */
  dedupeMs?: number;
}

/** The compact button of inline actions; it colours the texts and icons inside it. */
export function Button({
  variant = 'default',
  size = 'default',
  disabled = false,
  hapticIntensity = HAPTICS[variant],
  dedupeMs = DEFAULT_DEDUPE_MS,
  onPress,
  onPressIn,
  onPressOut,
  className,
  ...props
}: ButtonProps) {
  const [isLinkHeld, setIsLinkHeld] = useState(false);
  const dedupeTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(dedupeTimer.current), []);
  const isDeduping = () => dedupeMs > 0 && dedupeTimer.current !== undefined;

  const press = (event: GestureResponderEvent) => {
    if (isDeduping()) return;
    if (dedupeMs > 0) {
      dedupeTimer.current = setTimeout(() => {
        dedupeTimer.current = undefined;
      }, dedupeMs);
    }
    onPress?.(event);
  };

  const touchDown = (event: GestureResponderEvent) => {
    if (!disabled && !isDeduping()) fireHaptic(hapticIntensity);
    if (variant === 'link') setIsLinkHeld(true);
    onPressIn?.(event);
  };

  const touchUp = (event: GestureResponderEvent) => {
    setIsLinkHeld(false);
    onPressOut?.(event);
  };

  const isFilled = variant === 'default' || variant === 'destructive';
  const textClass = cn(
    'text-foreground shrink text-center text-sm font-medium',
    CONTENT_COLORS[variant],
    isLinkHeld && 'underline',
  );
  return (
    <TextClassContext value={textClass}>
      <IconClassContext value={CONTENT_COLORS[variant]}>
        <Pressable
          role="button"
          disabled={disabled}
          {...props}
          feedback={variant === 'link' ? 'none' : 'scale'}
          ripple={variant !== 'link' && { tone: isFilled ? 'onFilled' : 'default' }}
          disabledOpacity={0.5}
          pressGuardMs={0}
          onPress={press}
          onPressIn={touchDown}
          onPressOut={touchUp}
          className={cn(buttonVariants({ variant, size }), className)}
        />
      </IconClassContext>
    </TextClassContext>
  );
}
