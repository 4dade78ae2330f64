import { TextInput as PlatformTextInput, type TextInputProps, View } from 'react-native';
import { Text } from './brandText';
import { cn } from './cn';
import { rf } from './fontScale';
import { useInputState } from './input';
import { useColor } from './theme';

export interface LabelledTextInputProps
  extends TextInputProps,
    React.RefAttributes<PlatformTextInput> {
  label?: string;
  /** Gives way to the error. */
  hint?: string;
  error?: string;
  errorTestID?: string;
  disabled?: boolean;
}

/** A single-line field with its name above it and a hint or an error below. */
export function TextInput({
  label,
  hint,
  error,
  errorTestID,
  disabled = false,
  onFocus,
  onBlur,
  className,
  style,
  ...props
}: LabelledTextInputProps) {
  const input = useInputState(error);
  const subtleBorder = useColor('--color-border-subtle');
  const note = error || hint;

  return (
    <View className="gap-1.5">
      {label && (
        <Text aria-hidden variant="medium" size="text-sm" style={{ lineHeight: rf(20) }}>
          {label}
        </Text>
      )}
      <PlatformTextInput
        accessibilityLabel={label}
        accessibilityHint={note}
        editable={!disabled}
        placeholderTextColorClassName="accent-muted-foreground"
        {...props}
        onFocus={(event) => {
          input.onFocus();
          onFocus?.(event);
        }}
        onBlur={(event) => {
          input.onBlur();
          onBlur?.(event);
        }}
        className={cn(
          'text-foreground min-h-14 rounded-md border-[1.5px] p-3 font-sans text-base leading-5',
          'web:outline-none',
          disabled ? 'bg-muted' : 'bg-background',
          className,
        )}
        style={[{ borderColor: disabled ? subtleBorder : input.borderColor }, style]}
      />
      {note && (
        <Text
          size="text-xs"
          testID={error ? errorTestID : undefined}
          className={error ? 'text-destructive' : 'text-muted-foreground'}
        >
          {note}
        </Text>
      )}
    </View>
  );
}
