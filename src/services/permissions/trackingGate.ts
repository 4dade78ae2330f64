import { queryClient } from '@/api/queryClient';
import { onboardingKeys, type RemoteConfig } from '@/data/configuration/configService';
import { isFlagEnabled } from '@/data/configuration/featureFlags';
import { useLocaleStore } from '@/localization';

export const TRACKING_GATE_FLAG = 'MOBILE_TRACKING_PRIMING_GATE';

export const isTrackingGateEnabled = (config: RemoteConfig | null | undefined) =>
  isFlagEnabled(config, TRACKING_GATE_FLAG);

/** For somebody who is signed out: by the public configuration, as far as it is there already. */
export function readTrackingGateEnabled(): boolean {
  const country = useLocaleStore.getState().countryIsoCode || undefined;
  return isTrackingGateEnabled(queryClient.getQueryData(onboardingKeys.configs(country)));
}
