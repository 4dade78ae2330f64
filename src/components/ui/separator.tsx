import { View, type ViewProps } from 'react-native';
import { cn } from './cn';

interface SeparatorProps extends ViewProps {
  orientation?: 'horizontal' | 'vertical';
  /** Whether the line only decorates; otherwise screen readers know it as a separator. */
  decorative?: boolean;
}

export function Separator({
  orientation = 'horizontal',
  decorative = true,
  className,
  ...props
}: SeparatorProps) {
  return (
    <View
      role={decorative ? 'presentation' : 'separator'}
      className={cn(
        'bg-border shrink-0',
        orientation === 'horizontal' ? 'h-px w-full' : 'w-px self-stretch',
        className,
      )}
      {...props}
    />
  );
}
