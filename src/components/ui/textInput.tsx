import { TextInput as PlatformTextInput, type TextInputProps } from 'react-native';
import { useSpokenHint } from '@/platform/spokenHint';
import { useColor } from '@/utils/theme';
import { cn } from './cn';
import { blursOnSubmit, useInputState } from './input';
import { FieldFrame } from './parts/fieldFrame';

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
  const spokenHint = useSpokenHint(error || hint);
  const subtleBorder = useColor('--color-border-subtle');

  return (
    <FieldFrame label={label} hint={hint} error={error} errorTestID={errorTestID}>
      <PlatformTextInput
        accessibilityLabel={label}
        {...spokenHint}
        editable={!disabled}
        placeholderTextColorClassName="accent-muted-foreground"
        {...props}
        blurOnSubmit={blursOnSubmit(props)}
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
    </FieldFrame>
  );
}
