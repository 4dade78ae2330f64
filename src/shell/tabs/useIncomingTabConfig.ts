import { useMemo } from 'react';
import { useUser } from '@/data/account/useUser';
import { parseTabConfig } from '@/data/configuration/tabConfigStore';
import { useAuthenticatedConfigs } from '@/data/configuration/useAuthenticatedConfigs';
import { useLocaleStore } from '@/localization';

/** The tab list the server has for the student, and how far the reads behind it have come. */
export function useIncomingTabConfig() {
  const user = useUser();
  const accountCountry = user.data?.country?.iso_code || undefined;
  const phoneCountry = useLocaleStore((state) => state.countryIsoCode);
  const config = useAuthenticatedConfigs(accountCountry ?? phoneCountry);
  const received = config.data?.configs?.MOBILE_TAB_NAVIGATION;
  const incoming = useMemo(() => parseTabConfig(received), [received]);
  return { user, accountCountry, config, incoming };
}
