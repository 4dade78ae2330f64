import type { ComponentType } from 'react';
import type { SvgProps } from 'react-native-svg';
import type { TranslationKey } from '@/localization';
import { SvgAe, SvgEg, SvgGb, SvgTr, SvgUs } from './roundFlags';

interface SignUpCountry {
  isoCode: string;
  labelKey: TranslationKey;
  icon: ComponentType<SvgProps>;
}

/** The short list, for a page that has no room for all countries. */
export const COUNTRIES: readonly SignUpCountry[] = [
  { isoCode: 'TR', labelKey: 'v3.onboarding.countries.turkey', icon: SvgTr },
  { isoCode: 'EG', labelKey: 'v3.onboarding.countries.egypt', icon: SvgEg },
  { isoCode: 'AE', labelKey: 'v3.onboarding.countries.uae', icon: SvgAe },
  { isoCode: 'US', labelKey: 'v3.onboarding.countries.usa', icon: SvgUs },
  { isoCode: 'GB', labelKey: 'v3.onboarding.countries.uk', icon: SvgGb },
];
