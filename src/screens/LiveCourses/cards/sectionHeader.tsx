import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { useReduceMotion } from '@/components/ui/systemSettings';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';

interface SectionHeaderProps {
  title: string;
  className?: string;
  /** The way on, at the row's end. */
  children?: ReactNode;
}

/** The heading of a section. */
export const SectionHeader = ({ title, className, children }: SectionHeaderProps) => (
  <View className={cn('mb-3 flex-row items-center justify-between gap-4', className)}>
    <Text
      role="heading"
      aria-level="2"
      numberOfLines={1}
      className="min-w-0 shrink text-lg font-semibold"
    >
      {title}
    </Text>
    {children}
  </View>
);

const NUDGE = 2;
const easing = Easing.out(Easing.cubic);

interface SectionHeaderActionProps {
  label: string;
  accessibilityLabel: string;
  testID?: string;
  onPress: () => void;
}

/** Leads from a section to all that belongs to it. */
export function SectionHeaderAction({ label, ...props }: SectionHeaderActionProps) {
  const isStill = useReduceMotion();
  const [isPressed, setIsPressed] = useState(false);
  const nudge = useSharedValue(0);
  const chevron = useAnimatedStyle(() => ({ transform: [{ translateX: nudge.get() }] }));

  const press = (pressed: boolean) => {
    setIsPressed(pressed);
    const duration = pressed ? 120 : 180;
    if (!isStill) nudge.set(withTiming(pressed ? NUDGE : 0, { duration, easing }));
  };
  const color = isPressed ? 'text-foreground' : 'text-muted-foreground';
  return (
    <Button
      variant="link"
      hitSlop={12}
      onPressIn={() => press(true)}
      onPressOut={() => press(false)}
      className="min-h-0 gap-1 p-0"
      {...props}
    >
      <Text className={cn('text-sm font-medium no-underline', color)}>{label}</Text>
      <Animated.View aria-hidden style={chevron}>
        <Icon as={ChevronRight} className={cn('size-4', color)} />
      </Animated.View>
    </Button>
  );
}
