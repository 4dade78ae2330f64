import type { LayoutChangeEvent } from 'react-native';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cn } from '@/components/ui/cn';
import { SheetKeyboardFooter } from '@/components/ui/sheetBody';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import type { AnswerType } from './questionDetails';

interface AnswerBarProps {
  options: readonly AnswerType[];
  disabled: boolean;
  onPress: (option: AnswerType) => void;
  labels: Record<AnswerType, string>;
  testIDs: Partial<Record<AnswerType, string>>;
  onLayout: (event: LayoutChangeEvent) => void;
  /** Lays the buttons in the screen's column. */
  className: string;
}

const VYO_LOOK = { button: 'bg-primary-neutral', text: 'text-primary-neutral-foreground' };

/** The buttons that send the question, each to somebody else; they ride on the keyboard. */
export function AnswerBar({
  options,
  disabled,
  onPress,
  labels,
  testIDs,
  onLayout,
  className,
}: AnswerBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <SheetKeyboardFooter>
      <View
        onLayout={onLayout}
        className="bg-background pt-2"
        style={{ paddingBottom: bottom + 12 }}
      >
        <View className={cn('flex-row gap-2', className)}>
          {options.map((option) => {
            const look = option === 'vyo' ? VYO_LOOK : undefined;
            return (
              <Button
                key={option}
                size="lg"
                disabled={disabled}
                testID={testIDs[option]}
                onPress={() => onPress(option)}
                className={cn('flex-1 shrink', look?.button)}
              >
                <Text className={look?.text}>{labels[option]}</Text>
              </Button>
            );
          })}
        </View>
      </View>
    </SheetKeyboardFooter>
  );
}
