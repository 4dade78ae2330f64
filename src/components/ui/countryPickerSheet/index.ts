export { type CountryCodeEntry, countryCodes } from '@/utils/countries/countryCodes';
export { CountryButton } from './countryButton';
export { CountryList } from './countryList';
export { CountryPicker } from './countryPicker';
