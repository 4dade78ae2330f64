export { getLocales, useLocales } from 'expo-localization';
