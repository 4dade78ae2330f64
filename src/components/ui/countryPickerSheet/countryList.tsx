import { CountryRowList } from './countryRowList';
import { rowsOf, searchRows } from './countryRows';
import type { CountryChoiceProps } from './types';

interface CountryListProps extends CountryChoiceProps {
  searchValue?: string;
}

/** The countries in the order of their table, to be placed in a screen of its own. */
export function CountryList({
  searchValue = '',
  lang = 'en',
  showOnly,
  ...props
}: CountryListProps) {
  const { excludedCountries } = props;
  const rows = rowsOf({ lang, excludedCountries, showOnly });
  return (
    <CountryRowList
      rows={searchRows(rows, searchValue, searchValue.trim())}
      lang={lang}
      {...props}
    />
  );
}
