import { Pressable } from 'react-native';
import { Text } from '../brandText';
import { cn } from '../cn';
import { rf } from '../fontScale';
import { CheckedDigit } from '../parts/checkedDigit';

/** A larger digit would not fit into its box. */
const MAX_FONT_SIZE = 36;

interface OTPBoxProps {
  index: number;
  digit?: string;
  isActive: boolean;
  hasError: boolean;
  disabled: boolean;
  isChecking: boolean;
  testID?: string;
  onPress: () => void;
}

export function OTPBox({
  index,
  digit,
  isActive,
  hasError,
  disabled,
  isChecking,
  testID,
  onPress,
}: OTPBoxProps) {
  const fontSize = Math.min(rf(30), MAX_FONT_SIZE);
  return (
    <Pressable
      aria-hidden
      tabIndex={-1}
      testID={testID}
      onPress={onPress}
      className={cn(
        'border-border bg-surface-base aspect-square max-w-12 flex-1 items-center justify-center',
        'rounded-lg border',
        (digit || isActive) && 'bg-muted',
        isActive && 'border-ring border-2',
        disabled && 'border-border-subtle',
        hasError && 'border-destructive',
      )}
    >
      {digit && (
        <CheckedDigit index={index} isChecking={isChecking}>
          <Text
            variant="medium"
            androidPaddingCompensation={false}
            className={disabled ? 'text-muted-foreground' : undefined}
            style={{ fontSize, lineHeight: fontSize }}
          >
            {digit}
          </Text>
        </CheckedDigit>
      )}
    </Pressable>
  );
}
