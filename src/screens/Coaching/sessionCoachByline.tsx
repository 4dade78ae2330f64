import { View, type ViewProps } from 'react-native';
import { cn } from '@/components/ui/cn';
import { interpolate } from '@/components/ui/queryState';
import { Text } from '@/components/ui/variantText';
import type { SessionCoach } from '@/data/coaching/sessionFormat';
import { CoachAvatar } from './coachAvatar';

interface SessionCoachBylineProps extends ViewProps {
  coach: SessionCoach;
  /** Describes the picture; "{{name}}" stands for the coach. */
  a11yLabel?: string;
}

/** Who held a session or wrote a note. */
export function SessionCoachByline({
  coach,
  a11yLabel,
  className,
  ...props
}: SessionCoachBylineProps) {
  return (
    <View className={cn('shrink-0 flex-row items-center gap-2', className)} {...props}>
      <CoachAvatar
        {...coach}
        alt={a11yLabel && interpolate(a11yLabel, { name: coach.name })}
        className="size-6"
        textClassName="text-2xs"
      />
      <Text className="font-medium">{coach.name}</Text>
    </View>
  );
}
