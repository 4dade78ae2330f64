/** Written so that the bundler leaves the address itself out of a production release. */
const standIn =
  process.env.EXPO_PUBLIC_APP_VARIANT === 'production'
    ? undefined
    : process.env.EXPO_PUBLIC_BACKEND_URL;

const named = process.env.EXPO_PUBLIC_UPDATES_URL || standIn;
const origin = named === 'same-origin' ? globalThis.location?.origin : named;

/** Where the update service is; empty when this build has none. */
export const OTA_BASE_URL = origin?.replace(/\/+$/, '') ?? '';

/** Under this name the service learns which channel is meant, as a parameter and as a header. */
export const CHANNEL_KEY = 'expo-channel-name';
