import { type RefObject, useEffect, useRef } from 'react';
import { TextInput, type TextInputProps, View } from 'react-native';
import { isIOS } from '@/platform/platformFacts';
import { useSpokenHint } from '@/platform/spokenHint';
import { cn } from '../cn';

/** Only ASCII digits, as many as the code has. */
export const cleanCode = (text: string, length: number) =>
  text.replace(/[^0-9]/g, '').slice(0, length);

interface CodeState {
  code: string;
  length: number;
  isRefused: boolean;
}

/** Reads what the field holds after an edit: the next digit behind a refused code begins a new one. */
export function useCodeReader({ code, length, isRefused }: CodeState) {
  // Whoever types fast is a digit ahead of the field's being emptied.
  const refusedCode = useRef('');
  return (text: string): string => {
    if (isRefused && code.length === length) refusedCode.current = code;
    const isStillThere = text.length > length && text.startsWith(refusedCode.current);
    if (!isStillThere) refusedCode.current = '';
    return cleanCode(text.slice(refusedCode.current.length), length);
  };
}

/**
 * The invisible field under the boxes of a one-time code: it takes typing, pasting and the system's
 * autofill. It sets no length of its own, as that would cut a pasted code before it is cleaned.
 *
 * iOS offers "Paste" to a long press on the field itself, and lets nobody touch what can't be seen at
 * all: there it lies over the boxes, hardly visible, its text so small that a tap puts the caret
 * behind it. A screen reader reads the boxes instead.
 */
export function CodeField({
  className,
  accessibilityHint,
  ...props
}: TextInputProps & React.RefAttributes<TextInput>) {
  const spokenHint = useSpokenHint(accessibilityHint);
  return (
    <View
      accessibilityElementsHidden={isIOS}
      className="pointer-events-none absolute inset-0 ios:pointer-events-auto ios:z-20"
    >
      <TextInput
        {...spokenHint}
        {...props}
        caretHidden
        spellCheck={false}
        keyboardType="number-pad"
        textContentType="oneTimeCode"
        autoComplete="one-time-code"
        importantForAutofill="yes"
        className={cn(
          'size-full text-transparent opacity-0 ios:text-[1px] ios:opacity-2',
          className,
        )}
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
