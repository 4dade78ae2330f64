import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type TextInput, type TextInputProps, View } from 'react-native';
import type { PhoneCountry } from '@/utils/countries/countrySections';
import { dialableCharacters } from '@/utils/phone/phoneLibrary';
import { cn } from '../cn';
import { Input } from '../input';
import { Label } from '../label';
import { useDigitCaret } from '../parts/useDigitCaret';
import { Text } from '../variantText';
import { CountryButton } from './countryButton';
import {
  formatPhoneDisplay,
  getPhonePlaceholder,
  getPhoneValue,
  type PhoneVerdict,
  rejectsForLength,
  resolvePhoneChange,
  toCountryCode,
  toNationalDigits,
} from './phoneFormat';

export interface PhoneValue extends PhoneVerdict {
  /** As the field shows it. */
  value: string;
  /** The national digits, or all of them with a "+" while the number is another country's. */
  digits: string;
  /** Lower case. */
  country: string;
}

export interface InputPhoneProps extends Omit<TextInputProps, 'onChange'> {
  /** With lower-case codes, as in the `all` list of `phoneCountries`. */
  countries: readonly PhoneCountry[];
  defaultCountry?: string;
  /** Makes the caller hold the country. */
  country?: string;
  /** The typed text reveals another country. */
  onCountryChange?: (country: string) => void;
  onCountryPress?: () => void;
  /** Makes the caller hold the text. */
  value?: string;
  onValueChange?: (value: PhoneValue) => void;
  label?: string;
  labels: { placeholder?: string };
  a11yLabels?: {
    selectCountryAriaLabel?: (name: string, dial: string) => string;
    selectCountryHint?: string;
    phoneInputAriaLabel?: string;
  };
  testIDs?: { countryTrigger?: string; input?: string };
  error?: boolean;
  errorMessage?: string;
  disabled?: boolean;
  containerClassName?: string;
  ref?: Ref<TextInput>;
}

/** A country button and a field that formats the number as it is typed or pasted in any form. */
export function InputPhone({
  countries,
  defaultCountry = 'us',
  country,
  onCountryChange,
  onCountryPress,
  value,
  defaultValue = '',
  onValueChange,
  onChangeText,
  label,
  labels,
  a11yLabels,
  testIDs,
  testID,
  error = false,
  errorMessage,
  disabled = false,
  placeholder,
  accessibilityLabel,
  accessibilityHint,
  accessibilityState,
  className,
  containerClassName,
  ref,
  ...props
}: InputPhoneProps) {
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => input.current as TextInput, []);

  const entryOf = (code: string) => countries.find((entry) => entry.code === code);
  const fallback = entryOf(defaultCountry) ?? countries[0];
  const [heldCountry, setHeldCountry] = useState(country ?? fallback?.code ?? '');
  const ownCountry = fallback && !entryOf(heldCountry) ? fallback.code : heldCountry;
  const currentCountry = country ?? ownCountry;
  if (currentCountry !== heldCountry) setHeldCountry(currentCountry);
  const entry = entryOf(currentCountry) ?? fallback;
  const code = entry && toCountryCode(entry.code);

  const [ownText, setOwnText] = useState(defaultValue);
  const text = value ?? ownText;
  const digits = code ? toNationalDigits(text, code) : text;
  const shown = code ? formatPhoneDisplay(digits, code) : text;
  const { noteCaret, readEdit } = useDigitCaret(input, shown);

  const keyOf = (ofCountry: string, ofDigits: string) => `${ofCountry}\n${ofDigits}`;
  const key = keyOf(currentCountry, digits);
  const reportedKey = useRef(text === '' ? key : undefined);
  useEffect(() => {
    if (reportedKey.current === key) return;
    reportedKey.current = key;
    onValueChange?.(toPhoneValue(digits, currentCountry, code));
  });

  const change = (typed: string) => {
    const isOwnCountry = country === undefined;
    const isListed = (known: string) => Boolean(entryOf(known));
    const edit = code
      ? resolvePhoneChange(readEdit(typed), digits, code, isListed, isOwnCountry)
      : { digits: typed };
    const detected = edit.detectedCountry === currentCountry ? undefined : edit.detectedCountry;
    const nextCountry = detected && isOwnCountry ? detected : currentCountry;
    const nextCode = nextCountry === currentCountry ? code : toCountryCode(nextCountry);
    if (code && rejectsForLength(edit.digits, digits, nextCode)) return;

    setHeldCountry(nextCountry);
    setOwnText(edit.digits);
    if (detected) onCountryChange?.(detected);
    reportedKey.current = keyOf(nextCountry, edit.digits);
    const next = toPhoneValue(edit.digits, nextCountry, nextCode);
    onValueChange?.(next);
    onChangeText?.(next.value);
  };

  const shownError = error && errorMessage;
  return (
    <View className={cn('w-full items-start gap-1', containerClassName)}>
      {label && (
        <Label disabled={disabled} onPress={() => input.current?.focus()}>
          {label}
        </Label>
      )}
      <View className={cn('w-full flex-row items-stretch', disabled && 'opacity-50')}>
        {entry && (
          <CountryButton
            country={entry}
            error={error}
            disabled={disabled}
            accessibilityLabel={a11yLabels?.selectCountryAriaLabel?.(entry.name, entry.dial)}
            accessibilityHint={a11yLabels?.selectCountryHint}
            testID={testIDs?.countryTrigger}
            onPress={onCountryPress}
          />
        )}
        <Input
          keyboardType="phone-pad"
          textContentType="telephoneNumber"
          autoComplete={entry ? 'tel-national' : 'tel'}
          autoCorrect={false}
          spellCheck={false}
          {...props}
          ref={input}
          testID={testIDs?.input ?? testID}
          editable={!disabled}
          accessibilityState={{ ...accessibilityState, disabled }}
          accessibilityLabel={accessibilityLabel ?? a11yLabels?.phoneInputAriaLabel ?? label}
          accessibilityHint={shownError || accessibilityHint}
          placeholder={placeholder ?? labels.placeholder ?? getPhonePlaceholder(code)}
          value={shown}
          onChange={noteCaret}
          onChangeText={change}
          className={cn(
            'web:-outline-offset-1 min-w-0 flex-1 leading-5 opacity-100',
            entry && '-ms-px rounded-s-none',
            error && 'border-destructive',
            className,
          )}
        />
      </View>
      {shownError && (
        <Text role="alert" aria-live="polite" className="text-destructive-text text-sm">
          {shownError}
        </Text>
      )}
    </View>
  );
}

function toPhoneValue(digits: string, country: string, code: string | undefined): PhoneValue {
  const dialable = code ? digits : dialableCharacters(digits);
  return {
    value: code ? formatPhoneDisplay(digits, code) : digits,
    digits: dialable,
    country,
    ...getPhoneValue(dialable, code),
  };
}
