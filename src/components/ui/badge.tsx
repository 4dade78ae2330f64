import * as Slot from '@rn-primitives/slot';
import { cva, type VariantProps } from 'class-variance-authority';
import { View, type ViewProps } from 'react-native';
import { cn } from './cn';
import { TextClassContext } from './variantText';

const badgeVariants = cva(
  'shrink-0 flex-row items-center justify-center gap-1 overflow-hidden rounded-full border px-2 py-0.5',
  {
    variants: {
      variant: {
        default: 'bg-primary border-transparent',
        secondary: 'bg-secondary border-transparent',
        destructive: 'bg-destructive border-transparent',
        success: 'bg-success/10 dark:bg-success/20 border-transparent',
        'success-solid': 'bg-success border-transparent',
        warning: 'bg-warning/10 dark:bg-warning/20 border-transparent',
        'warning-solid': 'bg-warning border-transparent',
        outline: 'border-border',
      },
    },
    defaultVariants: { variant: 'default' },
  },
);

const badgeTextVariants = cva('text-xs font-medium', {
  variants: {
    variant: {
      default: 'text-primary-foreground',
      secondary: 'text-secondary-foreground',
      destructive: 'text-destructive-foreground',
      success: 'text-success-text',
      'success-solid': 'text-success-foreground',
      warning: 'text-warning-text',
      'warning-solid': 'text-warning-foreground',
      outline: 'text-foreground',
    },
  },
  defaultVariants: { variant: 'default' },
});

interface BadgeProps extends ViewProps {
  variant?: NonNullable<VariantProps<typeof badgeVariants>['variant']>;
  /** Gives the badge's look to its single child. */
  asChild?: boolean;
}

/** A small pill around a short text. */
export function Badge({ variant, asChild = false, className, ...props }: BadgeProps) {
  const Component = asChild ? Slot.View : View;
  return (
    <TextClassContext value={badgeTextVariants({ variant })}>
      <Component className={cn(badgeVariants({ variant }), className)} {...props} />
    </TextClassContext>
  );
}
