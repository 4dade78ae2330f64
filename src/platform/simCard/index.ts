import { getIsoCountryCodeAsync } from 'expo-cellular';

/** The country of the SIM card's operator; null without a card, and in a browser. May fail. */
export async function readSimCountry(): Promise<string | null> {
  return getIsoCountryCodeAsync();
}
