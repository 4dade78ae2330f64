import { useEffect } from 'react';
import { useUser } from '@/data/account/useUser';
import type { RemoteConfig } from '@/data/configuration/configService';
import { isFlagEnabled } from '@/data/configuration/featureFlags';
import { useAuthenticatedConfigs } from '@/data/configuration/useAuthenticatedConfigs';
import { useLocaleStore } from '@/localization';
import { Logger } from '@/utils/logger';

export const RENEWAL_BANNER_FLAG = 'MOBILE_SORU_COZUM_RENEWAL_BANNER';
export const RENEWAL_VIDEO_URL_KEY = 'MOBILE_SORU_COZUM_RENEWAL_VIDEO_URL';

type RenewalBannerConfig = { enabled: boolean; videoUrl?: string };

/** What the device itself serves, as the local backend does, needs no encryption. */
const SECURE_ADDRESS = /^(https:\/\/|http:\/\/localhost[:/])\S+$/i;

function toSecureAddress(value: unknown): string | undefined {
  const address = typeof value === 'string' ? value.trim() : '';
  return SECURE_ADDRESS.test(address) ? address : undefined;
}

export const resolveRenewalBannerConfig = (config?: RemoteConfig): RenewalBannerConfig => ({
  enabled: isFlagEnabled(config, RENEWAL_BANNER_FLAG),
  videoUrl: toSecureAddress(config?.configs?.[RENEWAL_VIDEO_URL_KEY]),
});

let hasWarned = false;

function warnOnce(): void {
  if (hasWarned) return;
  hasWarned = true;
  const warning = 'is not a valid https URL; the renewal banner stays hidden';
  Logger.warn(`[soru-cozum] ${RENEWAL_VIDEO_URL_KEY} ${warning}`);
}

/** Whether the student's country announces the renewed questions, and with which video. */
export function useRenewalBannerConfig(): RenewalBannerConfig {
  const knownCountry = useLocaleStore((state) => state.countryIsoCode);
  const country = useUser().data?.country?.iso_code ?? knownCountry;
  const { data } = useAuthenticatedConfigs(country);
  const config = resolveRenewalBannerConfig(data);

  const lacksVideo = data !== undefined && config.enabled && !config.videoUrl;
  useEffect(() => {
    if (lacksVideo) warnOnce();
  }, [lacksVideo]);
  return config;
}
