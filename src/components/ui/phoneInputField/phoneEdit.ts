import { formatNationalDigits, getMaxDigits, stripTrunkPrefix } from '@/utils/phone/nationalNumber';
import {
  dialableCharacters,
  isValidNumber,
  parseInternational,
  withPlus,
} from '@/utils/phone/phoneLibrary';

/** More than this many characters beyond the digits are no national number as people write it. */
const MAX_SEPARATORS = 5;

interface PhoneCountry {
  code: string;
  /** Without "+". */
  callingCode: string;
}

interface PhoneEdit {
  /** The national digits after the edit. */
  digits: string;
  /** The number came in international form and belongs to this country. */
  country?: PhoneCountry;
  /** A number in international form of which too little is there to tell its country. */
  unfinished?: string;
}

/** Reads a number in international form; gives nothing while its country is open. */
function readInternational(text: string, selected: PhoneCountry): PhoneEdit | undefined {
  const number = parseInternational(text);
  if (!number) return undefined;
  const { country: code, countryCallingCode: callingCode, nationalNumber: digits } = number;
  if (code && code !== selected.code) return { digits, country: { code, callingCode } };
  return code || callingCode === selected.callingCode ? { digits } : undefined;
}

/** What an edit of the shown number means; nothing when the field refuses it. */
export function readPhoneEdit(
  edited: string,
  phone: string,
  selected: PhoneCountry,
): PhoneEdit | undefined {
  const text = withPlus(edited);
  const maxDigits = getMaxDigits(selected.code);
  if (text.includes('+') || text.length > maxDigits + MAX_SEPARATORS) {
    const international = readInternational(text, selected);
    if (international) return international;
    if (text.startsWith('+')) return { digits: '', unfinished: dialableCharacters(text) };
  }

  const digits = stripTrunkPrefix(text.replace(/\D/g, ''), selected.code);
  const isSeparatorDeleted =
    digits === phone && text.length < formatNationalDigits(phone, selected.code).length;
  if (isSeparatorDeleted) return { digits: phone.slice(0, -1) };
  if (digits.length <= maxDigits) return { digits };

  // Many type their country's calling code without the "+".
  const { callingCode } = selected;
  const beginsWithCallingCode =
    digits.startsWith(callingCode) && !isValidNumber(`+${callingCode}${phone}`);
  return beginsWithCallingCode ? readInternational(`+${digits}`, selected) : undefined;
}
