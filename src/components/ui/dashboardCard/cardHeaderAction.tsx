import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View } from 'react-native';
import { Icon } from '../icon';
import { Pressable } from '../pressable';
import { Text } from '../variantText';

export interface CardAction {
  label: string;
  onPress: () => void;
  accessibilityLabel?: string;
  disabled?: boolean;
}

interface CardHeaderActionProps {
  action: CardAction;
  testID?: string;
}

/** The small link at the end of a dashboard card's title line. */
export function CardHeaderAction({ action, testID }: CardHeaderActionProps) {
  const { label, onPress, accessibilityLabel, disabled = false } = action;
  return (
    <Pressable
      role="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      disabledOpacity={0.5}
      feedback="highlight"
      hitSlop={{ top: 14, bottom: 14, left: 8, right: 8 }}
      onPress={onPress}
      testID={testID}
      className="-m-1 shrink-0 flex-row items-center gap-0.5 rounded-sm p-1"
    >
      <Text className="text-muted-foreground text-sm font-medium leading-none">{label}</Text>
      <View className="top-px">
        <Icon as={ChevronRight} className="text-muted-foreground size-3.5" />
      </View>
    </Pressable>
  );
}
