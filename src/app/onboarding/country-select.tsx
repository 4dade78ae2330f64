export { CountrySelectScreen as default } from '@/screens/Account/signUp/country/countrySelectScreen';
