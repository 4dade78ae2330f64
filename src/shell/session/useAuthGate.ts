import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { queryClient } from '@/api/queryClient';
import { isAccountDisabledError } from '@/api/session/accountState';
import { useAuthStore } from '@/api/session/authStore';
import { blockAccount } from '@/api/session/blockAccount';
import { useRootState } from '@/components/navigation/useRootState';
import { useUser } from '@/data/account/useUser';
import { usePrimingStore } from '@/services/permissions/primingStore';
import { readFocusedRootRoute } from '@/shell/launch/rootRoute';
import { authBreadcrumb } from '@/utils/logger';

/** Root routes that stay open without a session although nothing is left to do there. */
const SIGNED_OUT_STRANDING_ROUTES = ['tracking-priming', 'load-ota'];

/** Root routes that the navigator drops by itself when the session ends. */
const SIGNED_IN_GUARDED_ROUTES = [
  '(app)',
  'access-denied',
  'phone-ask',
  'academic-profile-confirmation',
  'notification-priming',
];

interface Place {
  hasRoutes: boolean;
  /** The focused route of the root stack. */
  rootRoute: string | undefined;
}

/**
 * Keeps the open route in step with the session where the navigator's guarded groups can't:
 * accounts that may not use the app, and signing out on a route outside of those groups.
 */
export function useAuthGate(): void {
  const place = usePlace();
  useAccountStateRouting(place);
  useAbandonedSignIn(place);
  useSignedOutLanding(place);
  useAccountFindings(place);
}

function usePlace(): Place {
  const state = useRootState();
  return {
    hasRoutes: state !== undefined && state.routes.length > 0,
    rootRoute: readFocusedRootRoute(state)?.name,
  };
}

function useAccountStateRouting({ hasRoutes, rootRoute }: Place): void {
  const router = useRouter();
  const isHydrated = useAuthStore((state) => state.isHydrated);
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const isBlocked = useAuthStore((state) => state.accountState !== null);

  useEffect(() => {
    if (!isHydrated || !hasRoutes) return;
    const isThere = rootRoute === 'account-state';
    if (isBlocked && !isThere) router.replace('/account-state');
    if (!isBlocked && isThere) router.replace(isAuthenticated ? '/' : '/onboarding');
  }, [isHydrated, hasRoutes, isBlocked, rootRoute, isAuthenticated, router]);
}

/** A browser opens the step of a sign-in again that the start has given up; a phone never does. */
function useAbandonedSignIn({ rootRoute }: Place): void {
  const router = useRouter();
  const hasAbandonedSignIn = useAuthStore((state) => state.hasAbandonedSignIn);

  useEffect(() => {
    if (!hasAbandonedSignIn || rootRoute === undefined) return;
    useAuthStore.setState({ hasAbandonedSignIn: false });
    if (rootRoute === 'onboarding') router.replace('/onboarding');
  }, [hasAbandonedSignIn, rootRoute, router]);
}

function useSignedOutLanding({ rootRoute }: Place): void {
  const router = useRouter();
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const isBlocked = useAuthStore((state) => state.accountState !== null);
  const wasAuthenticated = useRef(isAuthenticated);
  const hasJustSignedOut = useRef(false);

  useEffect(() => {
    if (isAuthenticated) hasJustSignedOut.current = false;
    else if (wasAuthenticated.current) hasJustSignedOut.current = true;
    wasAuthenticated.current = isAuthenticated;

    if (!hasJustSignedOut.current || isBlocked || rootRoute === undefined) return;
    // The navigator is about to leave these; the route after them decides.
    if (SIGNED_IN_GUARDED_ROUTES.includes(rootRoute)) return;
    hasJustSignedOut.current = false;
    if (!SIGNED_OUT_STRANDING_ROUTES.includes(rootRoute)) return;
    usePrimingStore.getState().settle(false);
    authBreadcrumb('auth.signed_out_landing', { from: rootRoute });
    router.replace('/onboarding');
  }, [isAuthenticated, isBlocked, rootRoute, router]);
}

/** The account's own record, or a refusal to read it, may close the app to the student. */
function useAccountFindings({ hasRoutes, rootRoute }: Place): void {
  const router = useRouter();
  const isSignedIn = useAuthStore((state) => state.isHydrated && state.isAuthenticated);
  const isBlocked = useAuthStore((state) => state.accountState !== null);
  const { data: user, isLoading, isError, error } = useUser();
  const recordedState = user?.account_state ?? null;
  const isRefused = isError && isAccountDisabledError(error);
  const hasTutor = user?.is_vyo_enabled;
  const isBeingSentAway = useRef(false);

  useEffect(() => {
    if (!isSignedIn) isBeingSentAway.current = false;
    if (!isSignedIn || isLoading || isBlocked) return;
    const isDenied = rootRoute === 'access-denied';
    // Emptying the cache brings the same record back, perhaps before the route has changed.
    if (isDenied || hasTutor) isBeingSentAway.current = false;

    if (rootRoute !== 'account-state' && recordedState) return blockAccount(recordedState, 'me');
    if (rootRoute !== 'account-state' && isRefused) return blockAccount('disabled', 'me_error');
    if (hasTutor === false && !isDenied && !isBeingSentAway.current) {
      isBeingSentAway.current = true;
      queryClient.clear();
      router.replace('/access-denied');
    }
    if (hasTutor && hasRoutes && isDenied) router.replace('/');
  }, [
    isSignedIn,
    isLoading,
    isBlocked,
    rootRoute,
    recordedState,
    isRefused,
    hasTutor,
    hasRoutes,
    router,
  ]);
}
