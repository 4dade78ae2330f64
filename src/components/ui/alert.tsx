import { cva, type VariantProps } from 'class-variance-authority';
import { Children, createContext, isValidElement, type ReactNode, useContext } from 'react';
import { View, type ViewProps } from 'react-native';
import { cn } from './cn';
import { Icon } from './icon';
import { TextClassContext } from './variantText';

const alertVariants = cva('bg-card w-full flex-row gap-2.5 rounded-sm border px-4 py-3', {
  variants: {
    variant: {
      default: 'border-border',
      destructive: 'border-destructive/30',
      warning: 'border-warning/30',
    },
  },
  defaultVariants: { variant: 'default' },
});

type AlertVariant = NonNullable<VariantProps<typeof alertVariants>['variant']>;

const VariantContext = createContext<AlertVariant>('default');

interface AlertProps extends ViewProps {
  variant?: AlertVariant;
}

/** A notice inside a screen's content. Icons among its children stand in a column before the rest. */
export function Alert({ variant = 'default', className, children, ...props }: AlertProps) {
  const icons: ReactNode[] = [];
  const texts: ReactNode[] = [];
  for (const child of Children.toArray(children)) {
    (isValidElement(child) && child.type === Icon ? icons : texts).push(child);
  }
  return (
    <VariantContext value={variant}>
      <View role="alert" className={cn(alertVariants({ variant }), className)} {...props}>
        {icons.length > 0 && <View className="mt-0.5">{icons}</View>}
        <View className="min-w-0 flex-1 gap-0.5">{texts}</View>
      </View>
    </VariantContext>
  );
}

export function AlertTitle(props: ViewProps) {
  const isDestructive = useContext(VariantContext) === 'destructive';
  return (
    <TextClassContext value={cn('text-sm font-medium', isDestructive && 'text-destructive-text')}>
      <View {...props} />
    </TextClassContext>
  );
}

export function AlertDescription(props: ViewProps) {
  const isDestructive = useContext(VariantContext) === 'destructive';
  return (
    <TextClassContext
      value={cn('text-sm', isDestructive ? 'text-destructive-text/90' : 'text-muted-foreground')}
    >
      <View {...props} />
    </TextClassContext>
  );
}

export function AlertAction({ className, ...props }: ViewProps) {
  return <View className={cn('mt-2', className)} {...props} />;
}
