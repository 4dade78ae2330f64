import { Linking } from 'react-native';
import { buildVariant, isProductionRelease } from '@/platform/buildIdentity';

const PRODUCTION_ORIGIN = 'https://tovrin.example';
const STAGING_ORIGIN = 'https://staging.tovrin.example';
const STUDENT_PATH = '/u/student';

export function websiteOriginFor(environment = 'production'): string {
  const isTrial = environment === 'staging' || environment === 'development';
  return isTrial ? STAGING_ORIGIN : PRODUCTION_ORIGIN;
}

/** A build for tests can name a web site of its own; a production release can't. */
const namedOrigin = isProductionRelease ? undefined : process.env.EXPO_PUBLIC_WEBSITE_ORIGIN;
const ownOrigin =
  namedOrigin === 'same-origin' ? globalThis.location?.origin : namedOrigin?.replace(/\/+$/, '');

export const WEBSITE_ORIGIN = ownOrigin || websiteOriginFor(buildVariant);
export const WEBSITE_HOST = WEBSITE_ORIGIN.replace(/^https?:\/\//, '');

export const websiteUrl = (path: string) => `${WEBSITE_ORIGIN}${path}`;
export const studentWebUrl = (path = STUDENT_PATH) => websiteUrl(path);

const PRODUCTION_LINK = /^https:\/\/(www\.)?tovrin\.example(?=[/?#]|$)/i;

/** Moves a link to the public web site, as translated texts hold them, onto this build's site. */
export function toWebsiteOrigin(url: string, origin = WEBSITE_ORIGIN): string {
  return url.replace(PRODUCTION_LINK, () => origin);
}

export function openStudentWeb(path?: string) {
  Linking.openURL(studentWebUrl(path)).catch(() => {});
}
