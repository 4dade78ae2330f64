import { useIsRestoring, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { useUser } from '@/data/account/useUser';
import { useLocaleStore } from '@/localization';
import { useMountEffect } from '@/utils/react/useMountEffect';
import type { RemoteConfig } from './configService';
import { recordLaunchConfigReads } from './launchConfigLedger';
import { useAuthenticatedConfigs, useLaunchReadState } from './useAuthenticatedConfigs';

export type LaunchConfigRead = {
  /** The launch gates may decide now. */
  settled: boolean;
  /** The signed-in configuration as read in this launch, never a copy from the device. */
  config?: RemoteConfig;
};

export function useLaunchConfigRead(): LaunchConfigRead {
  const queryClient = useQueryClient();
  // Before the query below, whose first fetch would otherwise go unnoticed.
  useMountEffect(() => recordLaunchConfigReads(queryClient.getQueryCache()));

  const isSignedIn = useIsSignedIn();
  const isRestoring = useIsRestoring();
  const localeCountry = useLocaleStore((state) => state.countryIsoCode);
  const country = useUser().data?.country?.iso_code || localeCountry;
  const { data, fetchStatus, refetch } = useAuthenticatedConfigs(country, { readOnOpen: true });
  const launchRead = useLaunchReadState(country);

  const isUnread = isSignedIn && launchRead === undefined;
  const isIdle = fetchStatus === 'idle';
  useEffect(() => {
    // The query may not have started by itself: the token or the restored cache can come late.
    if (isUnread && isIdle && !isRestoring) void refetch({ cancelRefetch: false });
  }, [isUnread, isIdle, isRestoring, refetch]);

  const isGivenUp = launchRead === 'requested' && fetchStatus !== 'fetching';
  const isRead = launchRead === 'success' || launchRead === 'error';
  return {
    settled: !isSignedIn || isRead || isGivenUp || fetchStatus === 'paused',
    config: launchRead === 'success' ? data : undefined,
  };
}
