import { useRef, useState } from 'react';
import { type TextInput, View } from 'react-native';
import { useIOSAnnouncement } from '@/components/status';
import { useTranslation } from '@/localization';
import { Text } from '../brandText';
import { CodeField, useBlurWhenDisabled, useCodeReader } from '../parts/codeField';
import { OTPBox } from './otpBox';
import { useStickyFocus } from './useStickyFocus';

export interface OTPInputProps {
  length?: number;
  value: string;
  onChange: (value: string) => void;
  /** Runs at every change that leaves the code full. */
  onComplete?: (value: string) => void;
  error?: string;
  /** Keeps the keyboard up for as long as the screen is in front. */
  autoFocus?: boolean;
  disabled?: boolean;
  /** The code is on its way to the server; also disable it. */
  isChecking?: boolean;
  testID?: string;
  cellTestIDPrefix?: string;
}

/** The boxes of a one-time code, with their error below. */
export function OTPInput({
  length = 4,
  value,
  onChange,
  onComplete,
  error,
  autoFocus = true,
  disabled = false,
  isChecking = false,
  testID,
  cellTestIDPrefix,
}: OTPInputProps) {
  const { t } = useTranslation();
  const input = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  const { requestKeyboard, noteFocus, noteKey, noteBlur } = useStickyFocus(input, {
    enabled: autoFocus,
    disabled,
  });
  useBlurWhenDisabled(input, disabled);
  useIOSAnnouncement(error);
  const readCode = useCodeReader({ code: value, length, isRefused: Boolean(error) });

  const change = (text: string) => {
    const next = readCode(text);
    // A full code is deaf to further typing, unless it was refused: then it may be sent again.
    if (next === value && next.length === length && !error) return;
    onChange(next);
    if (next.length === length) onComplete?.(next);
  };

  const label = t('v3.auth.otp.a11y.codeInput', { length });
  const codeHint = t('v3.auth.otp.a11y.codeHint');
  const hint = error ? `${error} ${codeHint}` : codeHint;

  return (
    <View>
      <CodeField
        ref={input}
        value={value}
        onChangeText={change}
        onKeyPress={noteKey}
        onFocus={() => {
          setIsFocused(true);
          noteFocus();
        }}
        onBlur={(event) => {
          setIsFocused(false);
          noteBlur(event);
        }}
        editable={!disabled}
        testID={testID && `${testID}.input`}
        // The phone reads the row instead; the browser, which ignores these two, reads the field.
        accessibilityElementsHidden
        importantForAccessibility="no-hide-descendants"
        aria-label={label}
        accessibilityHint={hint}
      />
      <View
        accessible
        aria-label={label}
        aria-valuetext={value ? [...value].join(' ') : undefined}
        accessibilityHint={hint}
        aria-disabled={disabled}
        aria-busy={isChecking}
        accessibilityActions={disabled ? undefined : [{ name: 'activate' }]}
        onAccessibilityAction={requestKeyboard}
        onAccessibilityTap={requestKeyboard}
        testID={testID}
        className="flex-row gap-3"
      >
        {Array.from({ length }, (_, index) => (
          <OTPBox
            // biome-ignore lint/suspicious/noArrayIndexKey: a box is its place in the code
            key={index}
            index={index}
            digit={value[index]}
            isActive={isFocused && value.length === index}
            hasError={Boolean(error)}
            disabled={disabled}
            isChecking={isChecking}
            testID={cellTestIDPrefix && `${cellTestIDPrefix}.${index}`}
            onPress={requestKeyboard}
          />
        ))}
      </View>
      <View aria-live="polite">
        {error && (
          <Text size="text-xs" className="text-destructive-text mt-2">
            {error}
          </Text>
        )}
      </View>
    </View>
  );
}
