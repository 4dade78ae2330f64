import { FlatList, Keyboard } from 'react-native';
import type { CountryCodeEntry } from '@/utils/countries/countryCodes';
import { TestIDs } from '../testIds';
import { CountryButton } from './countryButton';
import { type CountryRow, popularRows } from './countryRows';
import type { CountryChoiceProps } from './types';

interface CountryRowListProps extends Omit<CountryChoiceProps, 'showOnly'> {
  rows: readonly CountryRow[];
  lang: string;
}

export function CountryRowList({
  rows,
  lang,
  pickerButtonOnPress,
  popularCountries,
  ListHeaderComponent,
  excludedCountries,
  style,
  itemTemplate: Row = CountryButton,
  ...props
}: CountryRowListProps) {
  const choose = (country: CountryCodeEntry) => {
    Keyboard.dismiss();
    pickerButtonOnPress?.(country);
  };
  return (
    <FlatList
      testID={TestIDs.phoneCodePicker.countryList}
      data={rows}
      keyExtractor={({ country }) => country.code}
      renderItem={({ item: { country, name } }) => (
        <Row item={country} name={name} style={style} onPress={choose} />
      )}
      ListHeaderComponent={
        popularCountries && ListHeaderComponent ? (
          <ListHeaderComponent
            countries={popularRows(popularCountries, excludedCountries)}
            lang={lang}
            onPress={choose}
          />
        ) : null
      }
      initialNumToRender={10}
      maxToRenderPerBatch={10}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      style={style?.itemsList}
      {...props}
    />
  );
}
