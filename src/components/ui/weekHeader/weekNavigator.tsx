import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { isValidElement, type ReactElement, type ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { useStepAnnouncement } from '@/components/status/useStepAnnouncement';
import { cn } from '../cn';
import { Icon, type IconComponent } from '../icon';
import { Button } from '../variantButton';
import { Text } from '../variantText';

/** Keeps the place of a title that is not known yet: it is laid out, but neither seen nor spoken. */
export function WeekNavigatorTitlePlaceholder({ children }: { children: ReactNode }) {
  return children;
}

export interface WeekNavigatorProps extends Omit<ViewProps, 'children'> {
  title?: string | number | ReactElement;
  subtitle?: string | number;
  onPrev?: () => void;
  onNext?: () => void;
  prevDisabled?: boolean;
  nextDisabled?: boolean;
  chevronPosition?: 'leading' | 'trailing';
  a11yLabels: { prev: string; next: string };
  testIDs?: { prev?: string; next?: string };
}

const spokenText = (...parts: unknown[]) =>
  parts.filter((part) => typeof part === 'string' || typeof part === 'number').join(', ');

/** The title of a week between the steps to its neighbours. */
export function WeekNavigator({
  title,
  subtitle,
  onPrev,
  onNext,
  prevDisabled,
  nextDisabled,
  chevronPosition = 'leading',
  a11yLabels,
  testIDs,
  className,
  ...props
}: WeekNavigatorProps) {
  const armAnnouncement = useStepAnnouncement(spokenText(title, subtitle));
  const isPlaceholder = isValidElement(title) && title.type === WeekNavigatorTitlePlaceholder;

  const stepButton = (
    icon: IconComponent,
    side: 'prev' | 'next',
    disabled: boolean | undefined,
    onStep: (() => void) | undefined,
  ) => (
    <StepButton
      icon={icon}
      label={a11yLabels[side]}
      testID={testIDs?.[side]}
      disabled={disabled}
      onPress={() => {
        armAnnouncement();
        onStep?.();
      }}
    />
  );
  const buttons = (
    <View className="shrink-0 flex-row items-center gap-1">
      {stepButton(ChevronLeft, 'prev', prevDisabled, onPrev)}
      {stepButton(ChevronRight, 'next', nextDisabled, onNext)}
    </View>
  );

  return (
    <View className={cn('min-w-0 flex-row items-center gap-2', className)} {...props}>
      {chevronPosition === 'leading' && buttons}
      <View aria-live="polite" className="min-w-0 flex-1 flex-row flex-wrap items-baseline gap-x-2">
        <Text
          numberOfLines={1}
          role={isPlaceholder ? undefined : 'heading'}
          aria-hidden={isPlaceholder || undefined}
          className={cn(
            'max-w-full shrink-0 text-xl font-semibold tabular-nums sm:text-2xl',
            isPlaceholder && 'text-transparent',
          )}
        >
          {title}
        </Text>
        {subtitle != null && (
          <Text
            role={isPlaceholder ? 'heading' : undefined}
            className="text-muted-foreground max-w-full text-sm font-normal tabular-nums sm:text-lg"
          >
            {`(${subtitle})`}
          </Text>
        )}
      </View>
      {chevronPosition === 'trailing' && buttons}
    </View>
  );
}

interface StepButtonProps {
  icon: IconComponent;
  label: string;
  testID?: string;
  disabled?: boolean;
  onPress: () => void;
}

function StepButton({ icon, label, ...props }: StepButtonProps) {
  return (
    <Button
      variant="ghost"
      size="icon"
      // Whoever looks for a week far away presses quickly.
      dedupeMs={0}
      hitSlop={8}
      accessibilityLabel={label}
      {...props}
    >
      <Icon as={icon} className="text-foreground size-5" />
    </Button>
  );
}
