import { Pressable, type PressableProps, type TextProps } from 'react-native';
import { cn } from './cn';
import { Text } from './variantText';

type PressProps = Pick<PressableProps, 'onPress' | 'onLongPress' | 'onPressIn' | 'onPressOut'>;

export interface LabelProps extends Omit<TextProps, keyof PressProps>, PressProps {
  disabled?: boolean;
}

/** The name of a form field; a press on it usually moves the focus into the field. */
export function Label({
  onPress,
  onLongPress,
  onPressIn,
  onPressOut,
  disabled = false,
  className,
  ...props
}: LabelProps) {
  return (
    <Pressable
      // The keyboard goes straight to the field.
      tabIndex={-1}
      onPress={onPress}
      onLongPress={onLongPress}
      onPressIn={onPressIn}
      onPressOut={onPressOut}
      disabled={disabled}
      className={cn('flex-row items-center gap-2 select-none', disabled && 'opacity-50')}
    >
      <Text className={cn('text-foreground text-sm font-medium', className)} {...props} />
    </Pressable>
  );
}
