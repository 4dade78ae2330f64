import type { ComponentType } from 'react';
import type { AccessibilityProps, StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { CountryCodeEntry } from '@/utils/countries/countryCodes';

type ViewSlot =
  | 'backdrop'
  | 'modal'
  | 'line'
  | 'countryMessageContainer'
  | 'itemsList'
  | 'modalInner'
  | 'countryButtonStyles'
  | 'flag';
type TextSlot = 'textInput' | 'searchMessageText' | 'dialCode' | 'countryName';

/** Each style is merged after the built-in one of its element. */
export type CountryPickerStyle = Partial<
  Record<ViewSlot, StyleProp<ViewStyle>> & Record<TextSlot, StyleProp<TextStyle>>
>;

export interface CountryButtonProps {
  item: CountryCodeEntry;
  name: string;
  style?: CountryPickerStyle;
  onPress?: (country: CountryCodeEntry) => void;
}

export interface CountryListHeaderProps {
  countries: CountryCodeEntry[];
  lang: string;
  onPress: (country: CountryCodeEntry) => void;
}

/** What the list and the sheet have in common. Codes are accepted in any case. */
export interface CountryChoiceProps extends AccessibilityProps {
  pickerButtonOnPress?: (country: CountryCodeEntry) => void;
  /** Two letters. */
  lang?: string;
  /** For the header component, which draws them. */
  popularCountries?: readonly string[];
  ListHeaderComponent?: ComponentType<CountryListHeaderProps>;
  excludedCountries?: readonly string[];
  showOnly?: readonly string[];
  style?: CountryPickerStyle;
  itemTemplate?: ComponentType<CountryButtonProps>;
}
