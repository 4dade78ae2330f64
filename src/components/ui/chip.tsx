import * as Slot from '@rn-primitives/slot';
import { cva, type VariantProps } from 'class-variance-authority';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';
import { cn } from './cn';
import { IconClassContext } from './icon';
import { Pressable, type PressableProps } from './pressable';
import { TextClassContext } from './variantText';

const defaultVariants = { variant: 'default', size: 'lg', selected: false } as const;

const chipVariants = cva(
  'max-w-full flex-row items-center justify-center border border-transparent py-1',
  {
    variants: {
      variant: { default: '', outline: '' },
      size: {
        sm: 'min-h-8 gap-1 rounded-sm px-3',
        default: 'min-h-10 gap-1.5 rounded-md px-4',
        lg: 'min-h-12 gap-1.5 rounded-md px-6',
      },
      selected: { true: 'bg-primary-subtle', false: '' },
    },
    compoundVariants: [
      { variant: 'default', selected: false, className: 'bg-secondary' },
      {
        variant: 'outline',
        selected: false,
        className: 'border-border bg-background dark:border-input dark:bg-input/30',
      },
    ],
    defaultVariants,
  },
);

const contentColors = {
  variants: {
    variant: { default: 'text-secondary-foreground', outline: 'text-foreground' },
    selected: { true: 'text-primary-subtle-foreground', false: '' },
  },
};

const chipTextVariants = cva('shrink font-medium', {
  variants: {
    ...contentColors.variants,
    size: { sm: 'text-xs', default: 'text-sm', lg: 'text-sm' },
  },
  defaultVariants,
});

const chipIconVariants = cva('shrink-0', {
  variants: {
    ...contentColors.variants,
    size: { sm: 'size-3', default: 'size-4', lg: 'size-4' },
  },
  defaultVariants,
});

/** Only a chip drawn through its child shows presses by its background. */
const childPressedVariants = cva('', {
  variants: {
    variant: { default: '', outline: '' },
    selected: { true: 'active:bg-primary-subtle/70', false: '' },
  },
  compoundVariants: [
    { variant: 'default', selected: false, className: 'active:bg-secondary/70' },
    { variant: 'outline', selected: false, className: 'active:bg-muted/80' },
  ],
});

type Variants = VariantProps<typeof chipVariants>;

export interface ChipProps extends Omit<PressableProps, 'feedback' | 'pressedScale'> {
  variant?: NonNullable<Variants['variant']>;
  size?: NonNullable<Variants['size']>;
  selected?: boolean;
  /** Gets the opposite of `selected` after every press. */
  onSelectedChange?: (selected: boolean) => void;
  /** Makes the single child the press target, with the chip's look and props. */
  asChild?: boolean;
}

/**
 * A pill that can be chosen. One choice among several is a `ChipGroup` of role "radiogroup" whose
 * chips have the role "radio" and a checked state.
 */
export function Chip({
  variant = 'default',
  size = 'lg',
  selected = false,
  onSelectedChange,
  onPress,
  disabled = false,
  asChild = false,
  className,
  ...props
}: ChipProps) {
  const look = { variant, size, selected };
  const classes = cn(chipVariants(look), disabled && 'opacity-50');
  const isChecked = props['aria-checked'] !== undefined;
  const target = {
    role: 'button',
    accessibilityState: isChecked ? { disabled } : { selected, disabled },
    ...props,
    disabled,
    onPress: (event: GestureResponderEvent) => {
      const outcome = onPress?.(event);
      onSelectedChange?.(!selected);
      return outcome;
    },
  } as const;

  return (
    <TextClassContext value={cn(chipTextVariants(look))}>
      <IconClassContext value={cn(chipIconVariants(look))}>
        {asChild ? (
          <Slot.Pressable
            {...target}
            className={cn(classes, !disabled && childPressedVariants(look), className)}
          />
        ) : (
          <Pressable
            {...target}
            feedback="scale"
            pressedScale={0.98}
            className={cn(classes, className)}
          />
        )}
      </IconClassContext>
    </TextClassContext>
  );
}

/** Lays chips out in lines; which of them is chosen is the caller's business. */
export function ChipGroup({ className, ...props }: ViewProps) {
  return <View role="group" className={cn('flex-row flex-wrap gap-2', className)} {...props} />;
}
