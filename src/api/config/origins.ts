import { type BuildVariant, buildVariant } from '@/platform/buildIdentity';

type Origins = { main: string; v2: string; auth: string; socket: string };

const ORIGINS: Record<BuildVariant, Origins> = {
  development: {
    main: 'https://api.dev.tovrin.example',
    v2: 'https://v2.dev.tovrin.example',
    auth: 'https://auth.dev.tovrin.example',
    socket: 'wss://socket.dev.tovrin.example',
  },
  staging: {
    main: 'https://api.staging.tovrin.example',
    v2: 'https://v2.staging.tovrin.example',
    auth: 'https://auth.staging.tovrin.example',
    socket: 'wss://socket.staging.tovrin.example',
  },
  production: {
    main: 'https://api.tovrin.example',
    v2: 'https://v2.tovrin.example',
    auth: 'https://auth.tovrin.example',
    socket: 'wss://socket.tovrin.example',
  },
};

/**
 * One backend can stand in for all servers. A production release never listens to that setting.
 * @param backend an origin, or "same-origin" for the one that served the page
 */
export function resolveOrigins(
  variant: BuildVariant,
  backend: string | undefined,
  pageOrigin: string | undefined,
): Origins {
  const setting = backend === 'same-origin' ? pageOrigin : backend;
  if (!setting || variant === 'production') return ORIGINS[variant];
  const origin = setting.replace(/\/+$/, '');
  return { main: origin, v2: origin, auth: origin, socket: origin.replace(/^http/, 'ws') };
}

/** Written so that the bundler leaves the address itself out of a production release. */
const backend =
  process.env.EXPO_PUBLIC_APP_VARIANT === 'production'
    ? undefined
    : process.env.EXPO_PUBLIC_BACKEND_URL;

const origins = resolveOrigins(buildVariant, backend, globalThis.location?.origin);

export const API_BASE_URL = origins.main;
export const API_BASE_URL_V2 = origins.v2;
export const API_BASE_URL_VYO = `${origins.v2}/api/vyo/v2`;
export const AUTH_BASE_URL = origins.auth;
export const VYO_SOCKET_URL = `${origins.socket}/`;

/** The base URLs are fixed for the build: there is nothing to override. */
export function applyApiOriginOverride(_origin: string): boolean {
  return false;
}
