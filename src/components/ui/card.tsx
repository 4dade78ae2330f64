import { View, type ViewProps } from 'react-native';
import { cn } from './cn';
import { Text, TextClassContext, type TextProps } from './variantText';

export function Card({ className, ...props }: ViewProps) {
  return (
    <TextClassContext value="text-card-foreground">
      <View
        className={cn(
          'bg-card border-border flex-col gap-6 rounded-md border py-6 shadow-sm shadow-black/5',
          className,
        )}
        {...props}
      />
    </TextClassContext>
  );
}

export function CardHeader({ className, ...props }: ViewProps) {
  return <View className={cn('flex-col gap-1.5 px-6', className)} {...props} />;
}

export function CardTitle({ className, ...props }: TextProps) {
  return (
    <Text
      role="heading"
      aria-level={3}
      className={cn('font-semibold leading-snug', className)}
      {...props}
    />
  );
}

export function CardDescription({ className, ...props }: TextProps) {
  return <Text className={cn('text-muted-foreground text-sm', className)} {...props} />;
}

/** The card itself has no side padding: what stands directly in it runs from edge to edge. */
export function CardContent({ className, ...props }: ViewProps) {
  return <View className={cn('px-6', className)} {...props} />;
}

export function CardFooter({ className, ...props }: ViewProps) {
  return <View className={cn('flex-row items-center px-6', className)} {...props} />;
}
