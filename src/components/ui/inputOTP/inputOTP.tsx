import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type TextInput, type TextInputProps, View } from 'react-native';
import { cn } from '../cn';
import { CodeField, cleanCode, useBlurWhenDisabled, useCodeReader } from '../parts/codeField';
import { useFieldFocus } from '../parts/useFieldFocus';
import { InputOTPContext, type OTPA11yLabels, slotsOf } from './state';

export interface InputOTPProps extends Omit<TextInputProps, 'onChange' | 'onChangeText'> {
  maxLength: number;
  /** Makes the caller hold the code. */
  value?: string;
  onChange?: (value: string) => void;
  /** Runs when the code becomes full, not when a full one changes that was not refused. */
  onComplete?: (value: string) => void;
  disabled?: boolean;
  /** The code is on its way to the server; also disable it. */
  isChecking?: boolean;
  'aria-invalid'?: boolean;
  a11yLabels: OTPA11yLabels;
  testIDs?: { slotPrefix?: string };
  containerClassName?: string;
  ref?: Ref<TextInput>;
  /** Groups, slots and separators. */
  children?: ReactNode;
}

/** The field of a one-time code; the slots inside it show the digits. */
export function InputOTP({
  maxLength,
  value,
  defaultValue = '',
  onChange,
  onComplete,
  disabled = false,
  isChecking = false,
  'aria-invalid': ariaInvalid,
  a11yLabels,
  testIDs,
  containerClassName,
  onFocus,
  onBlur,
  accessibilityLabel,
  accessibilityHint,
  ref,
  children,
  ...props
}: InputOTPProps) {
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => input.current as TextInput, []);
  const [ownCode, setOwnCode] = useState(() => cleanCode(defaultValue, maxLength));
  const [isFocused, setIsFocused] = useState(false);
  const focus = useFieldFocus(input, disabled);
  useBlurWhenDisabled(input, disabled);

  const code = value ?? ownCode;
  const invalid = ariaInvalid === true;
  const readCode = useCodeReader({ code, length: maxLength, isRefused: invalid });

  const change = (text: string) => {
    const next = readCode(text);
    // A refused code may be sent again.
    if (next === code && !invalid) return;
    setOwnCode(next);
    onChange?.(next);
    const wasFull = code.length === maxLength && !invalid;
    if (next.length === maxLength && !wasFull) onComplete?.(next);
  };

  const state = {
    slots: slotsOf(code, maxLength, isFocused && !disabled),
    maxLength,
    disabled,
    invalid,
    isChecking,
    focus,
    a11yLabels,
    testIDs,
  };

  return (
    <View
      className={cn(
        'flex-row items-center',
        disabled && !isChecking && 'opacity-50',
        containerClassName,
      )}
    >
      <CodeField
        {...props}
        ref={input}
        value={code}
        onChangeText={change}
        onFocus={(event) => {
          setIsFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setIsFocused(false);
          onBlur?.(event);
        }}
        editable={!disabled}
        // Not "aria-disabled": the browser would drop the focus without saying so.
        accessibilityState={{ disabled }}
        accessibilityLabel={accessibilityLabel ?? a11yLabels.input(maxLength)}
        accessibilityHint={accessibilityHint ?? (invalid ? a11yLabels.invalid : undefined)}
      />
      <InputOTPContext value={state}>{children}</InputOTPContext>
    </View>
  );
}
