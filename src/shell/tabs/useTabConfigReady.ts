import { useEffect, useState } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { LEARNING_TAB_NAME } from '@/components/navigation/tabRegistry';
import { useTabConfigStore } from '@/data/configuration/tabConfigStore';
import { useLearningSources } from '@/data/learning/useLearningSources';
import { captureMessage } from '@/utils/crashReporting';
import { useIncomingTabConfig } from './useIncomingTabConfig';

const TAB_CONFIG_WAIT_MS = 2000;

type FallbackReason = 'error' | 'invalid_payload' | 'timeout';

let isFallbackReported = false;

/** Whether the condition has held for so long without a break, once in the component's life. */
function useBudgetSpent(condition: boolean, ms: number): boolean {
  const [isSpent, setIsSpent] = useState(false);
  useEffect(() => {
    if (!condition || isSpent) return undefined;
    const timer = setTimeout(() => setIsSpent(true), ms);
    return () => clearTimeout(timer);
  }, [condition, isSpent, ms]);
  return isSpent;
}

/** Whether the tab bar may be shown: its list is known, or is not worth waiting for any longer. */
export function useTabConfigReady(): boolean {
  // A blocked account never gets to see the tabs.
  const isSignedIn = useAuthStore((state) => state.isAuthenticated && state.accountState === null);
  const applied = useTabConfigStore((state) => state.applied);
  const appliedHasLearningPaths = useTabConfigStore((state) => state.appliedHasLearningPaths);
  const shellMounted = useTabConfigStore((state) => state.shellMounted);
  const { user, accountCountry, config, incoming } = useIncomingTabConfig();
  const hasCourses = applied?.some((tab) => tab.name === LEARNING_TAB_NAME) ?? false;
  const sources = useLearningSources(isSignedIn && hasCourses);

  const awaitsLearning =
    isSignedIn &&
    hasCourses &&
    appliedHasLearningPaths === null &&
    !shellMounted &&
    ((sources.isLoading && !sources.isPaused) || sources.isSuccess);

  const isStoreSettled = !isSignedIn || applied !== null;
  const isUserUnavailable =
    user.isError || user.isPaused || (user.isSuccess && accountCountry === undefined);
  const awaitsConfig = accountCountry !== undefined && !isStoreSettled;
  const configReason = awaitsConfig ? failureOf(config, incoming) : null;
  const isSettled =
    isStoreSettled ||
    isUserUnavailable ||
    configReason !== null ||
    (accountCountry !== undefined && config.isPaused);

  const isTimedOut = useBudgetSpent(accountCountry !== undefined && !isSettled, TAB_CONFIG_WAIT_MS);
  const isLearningTimedOut = useBudgetSpent(awaitsLearning, TAB_CONFIG_WAIT_MS);

  const reason = configReason ?? (isTimedOut && !isSettled ? 'timeout' : null);
  useEffect(() => {
    if (!reason || isFallbackReported) return;
    isFallbackReported = true;
    captureMessage('tabs.config_fallback', { level: 'warning', tags: { reason } });
  }, [reason]);

  return (isSettled || isTimedOut) && (!awaitsLearning || isLearningTimedOut);
}

function failureOf(
  config: { isError: boolean; isSuccess: boolean },
  incoming: unknown[] | null,
): FallbackReason | null {
  if (config.isError) return 'error';
  return config.isSuccess && !incoming ? 'invalid_payload' : null;
}
