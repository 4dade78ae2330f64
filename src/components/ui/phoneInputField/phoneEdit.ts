import { formatNationalDigits, getMaxDigits, stripTrunkPrefix } from '@/utils/phone/nationalNumber';
import { parseInternational } from '@/utils/phone/phoneLibrary';

/** More than this many characters beyond the digits are no national number as people write it. */
const MAX_SEPARATORS = 5;

interface PhoneEdit {
  /** The national digits after the edit. */
  digits: string;
  /** The number came in international form and belongs to this country. */
  country?: { code: string; callingCode: string };
}

/** What an edit of the shown number means; nothing when the field refuses it. */
export function readPhoneEdit(text: string, phone: string, country: string): PhoneEdit | undefined {
  const maxDigits = getMaxDigits(country);
  if (text.includes('+') || text.length > maxDigits + MAX_SEPARATORS) {
    const number = parseInternational(text);
    if (number) {
      const { country: code, countryCallingCode: callingCode, nationalNumber: digits } = number;
      return code && code !== country ? { digits, country: { code, callingCode } } : { digits };
    }
  }

  const digits = stripTrunkPrefix(text.replace(/\D/g, ''), country);
  const isSeparatorDeleted =
    digits === phone && text.length < formatNationalDigits(phone, country).length;
  if (isSeparatorDeleted) return { digits: phone.slice(0, -1) };
  return digits.length <= maxDigits ? { digits } : undefined;
}
