import { type RefObject, useEffect } from 'react';
import { TextInput, type TextInputProps, View } from 'react-native';
import { cn } from '../cn';

/** Only ASCII digits, as many as the code has. */
export const cleanCode = (text: string, length: number) =>
  text.replace(/[^0-9]/g, '').slice(0, length);

/**
 * The invisible field under the boxes of a one-time code: it takes typing, pasting and the system's
 * autofill. It sets no length of its own, as that would cut a pasted code before it is cleaned.
 */
export function CodeField({
  className,
  ...props
}: TextInputProps & React.RefAttributes<TextInput>) {
  return (
    <View className="pointer-events-none absolute inset-0">
      <TextInput
        {...props}
        caretHidden
        spellCheck={false}
        keyboardType="number-pad"
        textContentType="oneTimeCode"
        autoComplete="one-time-code"
        importantForAutofill="yes"
        className={cn('size-full text-transparent opacity-0', className)}
      />
    </View>
  );
}

/** Closes the keyboard when the field is disabled. */
export function useBlurWhenDisabled(input: RefObject<TextInput | null>, disabled: boolean) {
  useEffect(() => {
    if (disabled) input.current?.blur();
  }, [disabled, input]);
}
