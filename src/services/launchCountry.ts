import { type QueryClient, useQuery } from '@tanstack/react-query';
import { API_BASE_URL } from '@/api/config';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { fetchConfigs, onboardingKeys } from '@/data/configuration/configService';
import { type DetectionSource, type GeoipData, useLocaleStore } from '@/localization';
import { getLocales } from '@/platform/locales';
import { readSimCountry } from '@/platform/simCard';
import { transport } from '@/platform/transport';
import { trackEvent } from '@/services/marketing/trackEvent';
import { asCountryCode } from '@/utils/countries/asCountryCode';
import { findCountry } from '@/utils/countries/findCountry';
import { asObject } from '@/utils/jsonObject';
import { withTimeLimit } from '@/utils/withTimeLimit';

export type DetectedCountry = { countryCode: string; source: DetectionSource };

const GEOIP_TIMEOUT_MS = 2000;
const UNKNOWN: DetectedCountry = { countryCode: 'US', source: 'default' };

/** Looks up where the device's address is; gives nothing when there is no answer in time. */
function fetchGeoIP(): Promise<GeoipData | undefined> {
  return withTimeLimit(GEOIP_TIMEOUT_MS, async (signal) => {
    const headers = { accept: 'application/json' };
    const response = await transport(`${API_BASE_URL}/geoip/`, { headers, signal });
    return (response.ok && asObject(await response.json())) || undefined;
  }).catch(() => undefined);
}

async function fetchGeoIPCountry(): Promise<string | undefined> {
  return asCountryCode((await fetchGeoIP())?.iso_code);
}

/** The country of the SIM card, else of the phone's settings, else of its address. */
export async function detectCountry(): Promise<DetectedCountry> {
  try {
    const sim = asCountryCode(await readSimCountry().catch(() => null));
    if (sim) return { countryCode: sim, source: 'sim' };
    const region = asCountryCode(getLocales()[0]?.regionCode);
    if (region) return { countryCode: region, source: 'store' };
    const address = await fetchGeoIPCountry();
    return address ? { countryCode: address, source: 'geoip' } : UNKNOWN;
  } catch {
    return UNKNOWN;
  }
}

async function detectAndApply(queryClient: QueryClient): Promise<DetectedCountry> {
  const { setDetectedCountry, setGeoipData } = useLocaleStore.getState();
  const lookup = fetchGeoIP().then((answer) => answer && setGeoipData(answer));

  const detected = await detectCountry();
  const { countryCode, source } = detected;
  // The launch cover waits for this and may go from here on.
  setDetectedCountry(countryCode, source);

  const entry = findCountry(countryCode);
  if (entry) {
    useOnboardingStore.getState().setPhoneCountry(entry.code, entry.dial_code.replace('+', ''));
  }
  trackEvent('app_init_country_detected', { country_code: countryCode, source });
  void queryClient.prefetchQuery({
    queryKey: onboardingKeys.configs(countryCode),
    queryFn: () => fetchConfigs(countryCode),
    retry: false,
  });
  await lookup;
  return detected;
}

/** Finds the student's country on the first launch. Mounted once, by the root navigator. */
export function useCountryDetection() {
  const isWanted = useLocaleStore((state) => state.isHydrated && !state.isCountryDetected);
  return useQuery({
    queryKey: ['country-detection'],
    queryFn: ({ client }) => detectAndApply(client),
    enabled: isWanted,
    staleTime: Number.POSITIVE_INFINITY,
    retry: false,
  });
}
