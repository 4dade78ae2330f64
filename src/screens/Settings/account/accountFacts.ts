import { phoneNumberOf, type UserInfo } from '@/data/account/userService';
import { findCountry } from '@/utils/countries/findCountry';
import { formatInternational } from '@/utils/phone/internationalNumber';

type Named = Pick<UserInfo, 'first_name' | 'last_name'>;

export const fullNameOf = ({ first_name, last_name }: Named): string =>
  `${first_name} ${last_name}`.trim();

type Reachable = Pick<UserInfo, 'phone_number'> & {
  country: { iso_code?: string } | null;
};

/** The number with its dial code, which is the country's where the number has none of its own. */
export function shownPhoneOf(user: Reachable): string {
  const number = phoneNumberOf(user);
  if (!number) return '';
  if (number.startsWith('+')) return formatInternational(number);
  const phone = user.phone_number;
  const own = typeof phone === 'object' ? phone?.country_code?.replace(/\D/g, '') : undefined;
  const dialCode = own ? `+${own}` : findCountry(user.country?.iso_code ?? '')?.dial_code;
  return dialCode ? `${dialCode} ${number}` : number;
}

/** The version with its build, where the phone counts builds. */
export const versionText = (version: string | null, build: string | null): string | null =>
  version && build ? `${version} (${build})` : version;
