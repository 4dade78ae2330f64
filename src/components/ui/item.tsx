import { cva, type VariantProps } from 'class-variance-authority';
import { View, type ViewProps } from 'react-native';
import { cn } from './cn';
import { Pressable, type PressableProps } from './pressable';
import { Separator } from './separator';
import { Text, type TextProps } from './variantText';

const itemVariants = cva('w-full flex-row items-center rounded-md border', {
  variants: {
    variant: {
      default: 'border-transparent',
      outline: 'border-border',
      muted: 'bg-muted/50 dark:bg-secondary/50 border-transparent',
    },
    size: { default: 'gap-4 p-4', sm: 'gap-2.5 px-4 py-3', xs: 'gap-2 p-2' },
  },
  defaultVariants: { variant: 'default', size: 'default' },
});

type Variants = VariantProps<typeof itemVariants>;

export interface ItemProps extends PressableProps {
  variant?: NonNullable<Variants['variant']>;
  size?: NonNullable<Variants['size']>;
}

/** A list row; a button as soon as it can be pressed. */
export function Item({ variant, size, className, ...props }: ItemProps) {
  const { onPress, onLongPress, accessibilityRole } = props;
  return (
    <Pressable
      role={onPress && !accessibilityRole ? 'button' : undefined}
      feedback="highlight"
      ripple={onPress || onLongPress ? undefined : false}
      {...props}
      className={cn(itemVariants({ variant, size }), className)}
    />
  );
}

export function ItemGroup({ className, ...props }: ViewProps) {
  return <View role="list" className={cn('w-full', className)} {...props} />;
}

export { Separator as ItemSeparator };

interface ItemMediaProps extends ViewProps {
  variant?: 'default' | 'icon' | 'image';
}

export function ItemMedia({ variant = 'default', className, ...props }: ItemMediaProps) {
  return (
    <View
      className={cn(
        'shrink-0 items-center justify-center gap-2 self-start',
        variant === 'image' && 'size-10 overflow-hidden rounded-sm',
        className,
      )}
      {...props}
    />
  );
}

export function ItemContent({ className, ...props }: ViewProps) {
  return <View className={cn('min-w-0 flex-1 gap-1', className)} {...props} />;
}

export function ItemTitle({ className, ...props }: TextProps) {
  return <Text numberOfLines={1} className={cn('font-medium', className)} {...props} />;
}

export function ItemDescription({ className, ...props }: TextProps) {
  return <Text numberOfLines={1} className={cn('text-muted-foreground', className)} {...props} />;
}

export function ItemActions({ className, ...props }: ViewProps) {
  return <View className={cn('flex-row items-center gap-2', className)} {...props} />;
}

export function ItemHeader({ className, ...props }: ViewProps) {
  return (
    <View
      className={cn('w-full flex-row items-center justify-between gap-2', className)}
      {...props}
    />
  );
}

export { ItemHeader as ItemFooter };
