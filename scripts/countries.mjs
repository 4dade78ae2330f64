import { execFileSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import { getCountryCallingCode, isSupportedCountry } from 'libphonenumber-js';

// Writes the country table. Run it again when a country changes its name or its dialling code.

const file = fileURLToPath(new URL('../src/utils/countries/countryCodes.ts', import.meta.url));

/** Territories without a flag of their own or without inhabitants. */
const LEFT_OUT = new Set(['BQ', 'BV', 'HM', 'SH', 'SJ', 'UM', 'VA']);

/** Territories that the phone library doesn't know. */
const DIAL_CODES = { AQ: '672', GS: '500', PN: '64', TF: '262' };

/** Where the usual name differs from the one in the system's tables. */
const NAMES = {
  HK: { en: 'Hong Kong', tr: 'Hong Kong' },
  MM: { en: 'Myanmar', tr: 'Myanmar' },
  MO: { en: 'Macao', tr: 'Makao' },
  TR: { en: 'Turkey', tr: 'Türkiye' },
};

const regions = createRequire(import.meta.url)('flag-icons/country.json');
const englishNames = new Intl.DisplayNames(['en'], { type: 'region' });
const turkishNames = new Intl.DisplayNames(['tr'], { type: 'region' });

const flagOf = (code) =>
  String.fromCodePoint(...[...code].map((letter) => 0x1f1e6 + letter.charCodeAt(0) - 65));

const rows = regions
  .filter((region) => region.iso)
  .map((region) => region.code.toUpperCase())
  .filter((code) => !LEFT_OUT.has(code))
  .map((code) => ({
    code,
    dial_code: `+${isSupportedCountry(code) ? getCountryCallingCode(code) : DIAL_CODES[code]}`,
    flag: flagOf(code),
    name: NAMES[code] ?? { en: englishNames.of(code), tr: turkishNames.of(code) },
  }))
  .sort((a, b) => a.name.en.localeCompare(b.name.en, 'en'));

writeFileSync(
  file,
  `// Written by scripts/countries.mjs: change it there.

export type CountryCodeEntry = {
  /** Two upper-case letters. */
  code: string;
  /** With the leading "+". */
  dial_code: string;
  flag: string;
  /** By two-letter language code; English is always there. */
  name: { en: string } & Partial<Record<string, string>>;
};

export const countryCodes: readonly CountryCodeEntry[] = ${JSON.stringify(rows)};
`,
);
execFileSync('npx', ['biome', 'format', '--write', file], { stdio: 'inherit' });
console.log(`${rows.length} countries, ${readFileSync(file).length} bytes`);
