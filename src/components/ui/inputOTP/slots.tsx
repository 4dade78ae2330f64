import Minus from 'lucide-react-native/icons/minus';
import { Children, createContext, isValidElement, useContext } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';
import { cn } from '../cn';
import { Icon } from '../icon';
import { CheckedDigit } from '../parts/checkedDigit';
import { Pressable, type PressableProps } from '../pressable';
import { Text } from '../variantText';
import { Caret } from './caret';
import { InputOTPContext } from './state';

/** Where a slot stands in its group; one without a group stands alone. */
const SlotPositionContext = createContext({ index: 0, count: 1 });

/** Joins slots to one row. */
export function InputOTPGroup({ className, children, ...props }: ViewProps) {
  const slots = Children.toArray(children);
  return (
    <View className={cn('flex-row items-center', className)} {...props}>
      {slots.map((slot, index) => (
        <SlotPositionContext
          key={isValidElement(slot) ? slot.key : index}
          value={{ index, count: slots.length }}
        >
          {slot}
        </SlotPositionContext>
      ))}
    </View>
  );
}

interface InputOTPSlotProps extends Omit<PressableProps, 'children'> {
  index: number;
}

/** One digit of the code; a press on it opens the keyboard. */
export function InputOTPSlot({ index, className, onPress, ...props }: InputOTPSlotProps) {
  const otp = useContext(InputOTPContext);
  const position = useContext(SlotPositionContext);
  const { char = null, isActive = false, hasFakeCaret = false } = otp?.slots[index] ?? {};
  const { disabled = false, invalid = false, isChecking = false, a11yLabels, testIDs } = otp ?? {};

  const press = (event: GestureResponderEvent) => {
    onPress?.(event);
    otp?.focus();
  };

  return (
    <Pressable
      role="button"
      // The keyboard's focus belongs to the field.
      tabIndex={-1}
      accessibilityLabel={a11yLabels?.slot(index + 1, otp?.maxLength ?? 0)}
      accessibilityHint={invalid ? a11yLabels?.invalid : a11yLabels?.slotHint}
      accessibilityState={{ disabled }}
      aria-valuetext={char ?? undefined}
      testID={testIDs?.slotPrefix && `${testIDs.slotPrefix}.${index}`}
      {...props}
      disabled={disabled}
      onPress={press}
      feedback="none"
      ripple={false}
      className={cn(
        'border-input dark:bg-input/30 size-12 items-center justify-center border',
        position.index > 0 && '-ms-px',
        position.index === 0 && 'rounded-s-md',
        position.index === position.count - 1 && 'rounded-e-md',
        char !== null && 'bg-muted dark:bg-muted',
        isActive && 'border-ring z-10 border-2',
        invalid && 'border-destructive',
        className,
      )}
    >
      {char !== null && (
        <CheckedDigit index={index} isChecking={isChecking}>
          <Text>{char}</Text>
        </CheckedDigit>
      )}
      {hasFakeCaret && <Caret />}
    </Pressable>
  );
}

/** A dash between groups. */
export function InputOTPSeparator({ className, ...props }: ViewProps) {
  return (
    <View aria-hidden className={cn('flex-row items-center', className)} {...props}>
      <Icon as={Minus} strokeWidth={2} className="size-4" />
    </View>
  );
}
