import { countryCodes } from './countryCodes';

/** The country with this two-letter code in capitals. */
export const findCountry = (isoCode: string) => countryCodes.find(({ code }) => code === isoCode);
