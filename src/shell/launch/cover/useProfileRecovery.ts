import { router } from 'expo-router';
import { useEffect, useRef } from 'react';
import type { ProfileLoadFailure } from '@/data/account/profileLoadFailure';
import { reportTrack } from '@/services/analytics/report';
import { signOutLocally } from '@/services/session/signOutLocally';
import { Logger } from '@/utils/logger';

const reportedEntryPoints = new Set<string>();

/** What a student can do about a profile that could not be loaded. */
export function useProfileRecovery(
  failure: ProfileLoadFailure,
  refetch: () => unknown,
  entryPoint = 'launch',
) {
  const isSigningOut = useRef(false);
  const properties = { entry_point: entryPoint, reason: failure ?? 'unknown' };

  useEffect(() => {
    if (failure === null || reportedEntryPoints.has(entryPoint)) return;
    reportedEntryPoints.add(entryPoint);
    reportTrack('App Init Profile Load Failed', { entry_point: entryPoint, reason: failure });
  }, [failure, entryPoint]);

  return {
    retry() {
      reportTrack('App Init Profile Retry', properties);
      refetch();
    },
    async signOut() {
      if (isSigningOut.current) return;
      isSigningOut.current = true;
      reportTrack('App Init Sign Out', properties);
      try {
        await signOutLocally('app_init_sign_out');
        router.replace('/onboarding');
      } catch (error) {
        Logger.error('[app-init] sign-out failed:', error);
      }
      isSigningOut.current = false;
    },
  };
}
