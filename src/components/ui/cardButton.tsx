import { cva, type VariantProps } from 'class-variance-authority';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cn } from './cn';
import { IconClassContext } from './icon';
import { Pressable, type PressableProps } from './pressable';
import { Text } from './variantText';

const cardButtonVariants = cva('bg-card border-border rounded-xl border', {
  variants: {
    size: { default: 'p-4', sm: 'p-3' },
    orientation: { horizontal: 'flex-row items-center', vertical: 'flex-col' },
    align: { left: '', center: '' },
  },
  compoundVariants: [
    { orientation: 'horizontal', size: 'default', className: 'gap-3' },
    { orientation: 'horizontal', size: 'sm', className: 'gap-2' },
    { orientation: 'vertical', size: 'default', className: 'gap-6' },
    { orientation: 'vertical', size: 'sm', className: 'gap-4' },
    { orientation: 'horizontal', align: 'left', className: 'justify-start' },
    { orientation: 'horizontal', align: 'center', className: 'justify-center' },
    { orientation: 'vertical', align: 'left', className: 'items-start' },
    { orientation: 'vertical', align: 'center', className: 'items-center' },
  ],
  defaultVariants: { size: 'default', orientation: 'horizontal', align: 'left' },
});

const ICON_SIZES = { default: 'size-6', sm: 'size-5' } as const;
const LABEL_SIZES = { default: 'text-base', sm: 'text-sm' } as const;

type Variants = VariantProps<typeof cardButtonVariants>;

export interface CardButtonProps
  extends Omit<PressableProps, 'children' | 'feedback' | 'pressedScale' | 'pressedOpacity'> {
  icon: ReactNode;
  label: string;
  size?: NonNullable<Variants['size']>;
  orientation?: NonNullable<Variants['orientation']>;
  align?: NonNullable<Variants['align']>;
}

/** A choice drawn as a card with an icon and a label. */
export function CardButton({
  icon,
  label,
  size = 'default',
  orientation = 'horizontal',
  align = 'left',
  disabled = false,
  className,
  ...props
}: CardButtonProps) {
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      {...props}
      feedback="scale"
      pressedScale={0.97}
      pressedOpacity={0.95}
      disabledOpacity={0.5}
      className={cn(cardButtonVariants({ size, orientation, align }), className)}
    >
      <View className="shrink-0">
        <IconClassContext value={cn('text-foreground', ICON_SIZES[size])}>{icon}</IconClassContext>
      </View>
      <Text
        className={cn(
          'text-card-foreground min-w-0 shrink font-medium',
          LABEL_SIZES[size],
          align === 'center' ? 'text-center' : 'text-left',
        )}
      >
        {label}
      </Text>
    </Pressable>
  );
}
