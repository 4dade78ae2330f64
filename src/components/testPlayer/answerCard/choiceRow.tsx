import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Pressable } from '@/components/ui/pressable';
import { interpolate } from '@/components/ui/queryState';
import { Text } from '@/components/ui/variantText';
import { fireHaptic } from '@/services/haptics';

interface ChoiceRowProps {
  choices: readonly string[];
  selectedIndex?: number;
  disabled?: boolean;
  a11yLabels: { choiceGroup: string; choice: string };
  /** Gets nothing when the selected choice is pressed again. */
  onSelect: (index?: number) => void;
}

export function ChoiceRow({
  choices,
  selectedIndex,
  disabled = false,
  a11yLabels,
  onSelect,
}: ChoiceRowProps) {
  return (
    <View role="radiogroup" aria-label={a11yLabels.choiceGroup} className="flex-row gap-2">
      {choices.map((choice, index) => (
        <ChoiceChip
          key={choice}
          choice={choice}
          index={index}
          selected={index === selectedIndex}
          disabled={disabled}
          a11yLabels={a11yLabels}
          onSelect={onSelect}
        />
      ))}
    </View>
  );
}

interface ChoiceChipProps extends Pick<ChoiceRowProps, 'a11yLabels' | 'onSelect'> {
  choice: string;
  index: number;
  selected: boolean;
  disabled: boolean;
}

const ChoiceChip = ({
  choice,
  index,
  selected,
  disabled,
  a11yLabels,
  onSelect,
}: ChoiceChipProps) => (
  <Pressable
    role="radio"
    aria-label={interpolate(a11yLabels.choice, { choice })}
    accessibilityState={{ checked: selected, disabled }}
    disabled={disabled}
    disabledOpacity={0.5}
    onPress={() => {
      fireHaptic('light');
      onSelect(selected ? undefined : index);
    }}
    className={cn(
      'min-h-11 min-w-11 flex-1 items-center justify-center rounded-md border',
      selected
        ? 'border-primary bg-primary-subtle'
        : 'border-border bg-background dark:border-input dark:bg-input/30',
    )}
  >
    <Text className={cn('font-medium tabular-nums', selected && 'text-primary-subtle-foreground')}>
      {choice}
    </Text>
  </Pressable>
);
