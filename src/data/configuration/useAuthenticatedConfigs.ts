import { hashKey, useQuery } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { authenticatedConfigsQuery, onboardingKeys } from './configService';
import { readLaunchConfigLedger, subscribeToLaunchConfigLedger } from './launchConfigLedger';

/** How far this launch has come with reading the country's configuration. */
export function useLaunchReadState(country?: string) {
  const queryHash = hashKey(onboardingKeys.authenticatedConfigs(country));
  const read = () => readLaunchConfigLedger(queryHash);
  return useSyncExternalStore(subscribeToLaunchConfigLedger, read, read);
}

/**
 * The signed-in configuration of a country. With `readOnOpen` the query reads once per launch, even
 * when what was restored from the device is still fresh.
 */
export function useAuthenticatedConfigs(country?: string, { readOnOpen = false } = {}) {
  const isSignedIn = useIsSignedIn();
  const launchRead = useLaunchReadState(country);
  return useQuery({
    ...authenticatedConfigsQuery(country),
    enabled: isSignedIn && (!readOnOpen || launchRead === undefined),
    ...(readOnOpen && { refetchOnMount: 'always' }),
  });
}
