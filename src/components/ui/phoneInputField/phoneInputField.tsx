import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useRef, useState } from 'react';
import { TextInput, View } from 'react-native';
import { useTranslation } from '@/localization';
import { useSpokenHint } from '@/platform/spokenHint';
import { formatNationalDigits, getPlaceholder } from '@/utils/phone/nationalNumber';
import { useFocusWithTransition } from '@/utils/react/useFocusWithTransition';
import { Text } from '../brandText';
import { FlagIcon } from '../flagIcon';
import { rf } from '../fontScale';
import { Icon } from '../icon';
import { useInputState } from '../input';
import { CountryTrigger } from '../parts/countryTrigger';
import { FieldFrame } from '../parts/fieldFrame';
import { useDigitCaret } from '../parts/useDigitCaret';
import { readPhoneEdit } from './phoneEdit';

export interface PhoneInputFieldProps {
  title?: string;
  /** The national digits. */
  phone: string;
  setPhone: (phone: string) => void;
  /** Upper case. */
  countryIsoCode: string;
  /** Without "+". */
  countryDialCode: string;
  countryName: string;
  onCountryPress?: () => void;
  /** A number in international form belongs to another country; `setPhone` follows with its national digits. */
  onCountryChange?: (isoCode: string, dialCode: string) => void;
  onSubmitEditing?: () => void;
  autoFocus?: boolean;
  editable?: boolean;
  error?: string;
  testIDs?: { input?: string; countryTrigger?: string };
}

/** Takes a national number, grouped like the country's example while it is typed. */
export function PhoneInputField({
  title,
  phone,
  setPhone,
  countryIsoCode,
  countryDialCode,
  countryName,
  onCountryPress,
  onCountryChange,
  onSubmitEditing,
  autoFocus = false,
  editable = true,
  error,
  testIDs,
}: PhoneInputFieldProps) {
  const { t } = useTranslation();
  const input = useRef<TextInput>(null);
  const [unfinished, setUnfinished] = useState('');
  const { borderColor, onFocus, onBlur } = useInputState(error);
  useFocusWithTransition(input, autoFocus);
  const shown = formatNationalDigits(phone, countryIsoCode) || unfinished;
  const { noteCaret, readEdit } = useDigitCaret(input, shown);

  const hint = t('v3.auth.phoneEntry.phoneInput.a11yHint', {
    country: countryName,
    dialCode: countryDialCode,
  });

  const spokenHint = useSpokenHint(error ? `${error} ${hint}` : hint);

  const change = (text: string) => {
    const selected = { code: countryIsoCode, callingCode: countryDialCode };
    const edit = readPhoneEdit(readEdit(text), phone, selected);
    if (!edit) return;
    setUnfinished(edit.unfinished ?? '');
    if (edit.country) onCountryChange?.(edit.country.code, edit.country.callingCode);
    setPhone(edit.digits);
  };

  return (
    <FieldFrame label={title} error={error}>
      <View
        className="bg-background flex-row items-center rounded-md border-[1.5px]"
        style={{ borderColor }}
      >
        <CountryTrigger
          countryName={countryName}
          disabled={!editable}
          testID={testIDs?.countryTrigger}
          onPress={onCountryPress}
          className="gap-2 px-3"
          glass={{ className: 'py-2', style: { marginStart: 6 } }}
          plain="border-input self-stretch rounded-s-md border-e-[1.5px]"
        >
          <FlagIcon isoCode={countryIsoCode} />
          <Text androidPaddingCompensation={false}>{countryIsoCode}</Text>
          <Icon as={ChevronDown} className="text-muted-foreground size-5" />
        </CountryTrigger>
        <TextInput
          ref={input}
          value={shown}
          onChange={noteCaret}
          onChangeText={change}
          onSubmitEditing={onSubmitEditing}
          blurOnSubmit={false}
          onFocus={onFocus}
          onBlur={onBlur}
          editable={editable}
          placeholder={getPlaceholder(countryIsoCode)}
          placeholderTextColorClassName="accent-muted-foreground"
          keyboardType="phone-pad"
          textContentType="telephoneNumber"
          autoComplete="tel"
          importantForAutofill="yes"
          allowFontScaling={false}
          accessibilityLabel={title ?? t('v3.auth.phoneEntry.title')}
          {...spokenHint}
          testID={testIDs?.input}
          className="text-foreground min-w-0 flex-1 py-4 ps-2.5 pe-3 font-sans web:outline-none"
          style={{ fontSize: rf(16) }}
        />
      </View>
    </FieldFrame>
  );
}
