import { queryOptions } from '@tanstack/react-query';
import {
  type GenericSchema,
  type InferOutput,
  nullish,
  optional,
  pipe,
  transform,
  unknown,
} from 'valibot';
import { apiGet } from '@/api/client';
import { API_BASE_URL_V2 } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import { getAppVersion } from '@/utils/appVersion';
import {
  idNumber,
  inner,
  listOf,
  readAs,
  requiredNumber,
  requiredText,
  shape,
  valuesOf,
} from '@/utils/shape';

/** What the server switches on and sets for a country. Readers count a missing flag as on. */
const remoteConfig = shape({
  configs: optional(valuesOf(unknown())),
  feature_flags: optional(valuesOf(unknown())),
});
export type RemoteConfig = InferOutput<typeof remoteConfig>;

const optionalList = <Schema extends GenericSchema>(schema: Schema) =>
  pipe(
    nullish(listOf(schema)),
    transform((list) => list ?? undefined),
  );

const choice = { id: requiredNumber(), name: requiredText() };
const track = shape(choice);
// A list that is missing says something else than an empty one.
const exam = shape({ ...choice, tracks: optionalList(track) });
const grade = shape({ ...choice, exams: optionalList(exam) });
const level = shape({ ...choice, grades: optionalList(grade), exams: optionalList(exam) });
const countryEducation = shape({
  /** The country's own id. */
  id: requiredNumber(),
  education_template: inner(shape({ id: idNumber, levels: listOf(level) })),
});

export const onboardingKeys = {
  all: ['onboarding'] as const,
  configs: (country?: string) => [...onboardingKeys.all, 'configs', country] as const,
  country: (isoCode?: string) => [...onboardingKeys.all, 'country', isoCode] as const,
  /** Those of every country. */
  allAuthenticatedConfigs: () => [...onboardingKeys.all, 'authenticatedConfigs'] as const,
  authenticatedConfigs: (country = '') =>
    [...onboardingKeys.allAuthenticatedConfigs(), country] as const,
};

function pathWithQuery(path: string, parameters: Record<string, string | undefined>): string {
  const query = Object.entries(parameters)
    .filter((entry): entry is [string, string] => Boolean(entry[1]))
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `${API_BASE_URL_V2}${path}?${query.join('&')}`;
}

async function readConfig(path: string, about: Record<string, string | undefined>) {
  const query = { ...about, platform: 'android', app_version: getAppVersion() };
  return readAs(remoteConfig, await apiGet(pathWithQuery(path, query)));
}

/** What holds for everybody in a country, signed in or not. */
export const fetchConfigs = (country?: string, appLanguage?: string) =>
  readConfig('/public/config/v1', { country, app_language: appLanguage });

/** What holds for a signed-in student of a country. */
export const authenticatedConfigsQuery = (country?: string) =>
  queryOptions({
    queryKey: onboardingKeys.authenticatedConfigs(country),
    queryFn: () => readConfig('/api/config/v1', { country }),
    ...kept,
  });

export const fetchCountryEducation = async (isoCode: string) =>
  readAs(countryEducation, await apiGet(`${API_BASE_URL_V2}/api/country/v1/${isoCode}`));
