import { View, type ViewProps } from 'react-native';
import { cn } from './cn';
import { Text, type TextProps } from './variantText';

/** The centred message of a place with nothing to show; it fills the room its parent has. */
export function Empty({ className, ...props }: ViewProps) {
  return (
    <View
      className={cn('flex-1 items-center justify-center gap-4 rounded-sm px-12 py-16', className)}
      {...props}
    />
  );
}

export function EmptyHeader({ className, ...props }: ViewProps) {
  return <View className={cn('max-w-[320px] items-center gap-2', className)} {...props} />;
}

interface EmptyMediaProps extends ViewProps {
  /** "icon" puts the content on a small tile. */
  variant?: 'default' | 'icon';
}

export function EmptyMedia({ variant = 'default', className, ...props }: EmptyMediaProps) {
  return (
    <View
      className={cn(
        'mb-2 shrink-0 items-center justify-center',
        variant === 'icon' && 'bg-muted dark:bg-secondary size-10 rounded-sm',
        className,
      )}
      {...props}
    />
  );
}

export function EmptyTitle({ className, ...props }: TextProps) {
  return (
    <Text
      className={cn('self-stretch text-center text-lg font-medium tracking-tight', className)}
      {...props}
    />
  );
}

export function EmptyDescription({ className, ...props }: TextProps) {
  return (
    <Text
      className={cn('text-muted-foreground text-center text-sm leading-relaxed', className)}
      {...props}
    />
  );
}

export function EmptyContent({ className, ...props }: ViewProps) {
  return <View className={cn('w-full max-w-[320px] items-center gap-4', className)} {...props} />;
}
