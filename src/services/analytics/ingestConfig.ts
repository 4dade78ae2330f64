import { API_BASE_URL } from '@/api/config';
import { isProductionRelease } from '@/platform/buildIdentity';

export interface IngestConfig {
  url: string;
  writeKey: string;
}

const PATH = '/api/ingest';

/** A backend that stands in for all servers takes any key. */
const STAND_IN_KEY = 'tvr-local-dev-0000000000000000';

const usesStandIn = Boolean(process.env.EXPO_PUBLIC_BACKEND_URL) && !isProductionRelease;

/** Where events go, or null when this build records none. */
export function readIngestConfig(): IngestConfig | null {
  const origin = usesStandIn ? API_BASE_URL : process.env.EXPO_PUBLIC_INGEST_ORIGIN;
  const writeKey = process.env.EXPO_PUBLIC_INGEST_WRITE_KEY || (usesStandIn ? STAND_IN_KEY : '');
  return origin && writeKey ? { url: origin + PATH, writeKey } : null;
}
