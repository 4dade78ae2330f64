import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { cn } from '@/components/ui/cn';
import { Icon, type IconComponent } from '@/components/ui/icon';
import { Text } from '@/components/ui/variantText';
import { useThemePalette } from '@/utils/theme';

interface GuideStep {
  id: string;
  icon: IconComponent;
  title: string;
  description?: string;
  /** A link at the end of the description. */
  action?: { label: string; onPress: () => void; testID?: string };
}

function DashedConnector() {
  const { border } = useThemePalette();
  return (
    <View className="my-1 w-0.5 flex-1">
      {/* Out of the layout: a browser gives a drawing 150 points where its height follows others. */}
      <Svg width={2} height="100%" style={StyleSheet.absoluteFill}>
        <Line
          x1={1}
          y1={0}
          x2={1}
          y2="100%"
          stroke={border}
          strokeWidth={2}
          strokeDasharray="5 5"
        />
      </Svg>
    </View>
  );
}

function StepGuideRow({ step, isLast }: { step: GuideStep; isLast: boolean }) {
  const { icon, title, description, action } = step;
  return (
    <View role="listitem" className="flex-row gap-4">
      <View aria-hidden className="w-8 shrink-0 items-center">
        <View className="bg-primary-subtle size-8 items-center justify-center rounded-full">
          <Icon as={icon} className="text-primary-subtle-foreground size-4" />
        </View>
        {!isLast && <DashedConnector />}
      </View>
      <View className={cn('min-w-0 flex-1', !isLast && 'pb-6')}>
        <View accessible={!action} className="min-h-8 justify-center gap-0.5">
          <Text className="font-semibold leading-snug">{title}</Text>
          {(description || action) && (
            <Text className="text-muted-foreground text-sm">
              {description}
              {description && action ? ' ' : null}
              {action && (
                <Text
                  role="link"
                  onPress={action.onPress}
                  testID={action.testID}
                  className="text-primary-text text-sm font-semibold"
                >
                  {action.label}
                </Text>
              )}
            </Text>
          )}
        </View>
      </View>
    </View>
  );
}

interface StepGuideProps extends ViewProps {
  /** Stands above the steps. */
  media?: ReactNode;
  steps: readonly GuideStep[];
  /** What a screen reader calls the list of steps. */
  listLabel?: string;
}

/** A few steps, one below the other, joined by a dashed line. */
export function StepGuide({ media, steps, listLabel, className, ...props }: StepGuideProps) {
  return (
    <View className={cn('gap-5', className)} {...props}>
      {media}
      <View role="list" aria-label={listLabel}>
        {steps.map((step, index) => (
          <StepGuideRow key={step.id} step={step} isLast={index === steps.length - 1} />
        ))}
      </View>
    </View>
  );
}
