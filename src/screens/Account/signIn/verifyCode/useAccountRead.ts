import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { is404 } from '@/api/ApiError';
import { type TokenResponse, useAuthStore } from '@/api/session/authStore';
import { getSessionEpoch } from '@/api/sessionEpoch';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { admitAccount } from '@/data/account/admitAccount';
import { beginSignInSession } from '@/data/account/beginSignInSession';
import { continueToProfileCreation } from '@/data/account/continueToProfileCreation';
import { fetchMe, type MeResponse } from '@/data/account/meResponse';
import { loggedIn } from '@/services/marketing/conversions';
import { endServerSession } from '@/services/session/endServerSession';
import { Logger } from '@/utils/logger';
import { useClearAuthOnLeave } from './useClearAuthOnLeave';

function abandonSession(): Promise<void> {
  endServerSession();
  return useAuthStore.getState().clearAuth('otp_profile_error_start_over');
}

interface AccountReadOptions {
  source: 'email' | 'phone';
  /** Another request of the screen is running. */
  isBusy: boolean;
}

/**
 * What follows a right code: reads the account and takes the student on. Until then the session is
 * only half made: when the read fails, it can be finished or started over, and it ends with the
 * screen. A busy screen can't be left, but for the browser's own back button.
 */
export function useAccountRead({ source, isBusy }: AccountReadOptions) {
  const router = useRouter();
  const [isReading, setReading] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const isStepInFlight = useRef(false);
  const { exit } = useNavigationBusyLock(isBusy || isReading, { keepBackVisible: true });
  const disarm = useClearAuthOnLeave(isReading || hasFailed, abandonSession);

  const settle = () => {
    useAuthStore.getState().setPendingProfileRead(false);
    setFailed(false);
    disarm();
  };

  const enterAccount = (me: MeResponse) => {
    const admission = admitAccount(me, 'otp');
    settle();
    if (admission === 'student') {
      loggedIn(source);
      router.replace('/');
    } else if (admission === 'blocked') {
      exit(() => router.replace('/account-state'));
    } else {
      continueToProfileCreation(me, (path) => exit(() => router.replace(path)));
    }
  };

  const readAccount = async () => {
    const epoch = getSessionEpoch();
    setReading(true);
    try {
      const me = await fetchMe();
      // An answer that comes after the student has left is of no session any more.
      if (epoch === getSessionEpoch()) enterAccount(me);
    } catch (error) {
      if (is404(error)) {
        settle();
        exit(() => router.replace('/onboarding/welcome'));
      } else {
        Logger.error('OTP profile check failed:', error);
        setFailed(true);
      }
    }
    setReading(false);
  };

  const runAlone = async (step: () => Promise<void>) => {
    if (isStepInFlight.current) return;
    isStepInFlight.current = true;
    try {
      await step();
    } finally {
      isStepInFlight.current = false;
    }
  };

  return {
    isReading,
    hasFailed,
    /** Lets a navigation of the screen's own pass while it is busy. */
    exit,

    begin: (tokens: TokenResponse) =>
      runAlone(async () => {
        useAuthStore.getState().setToken(tokens);
        beginSignInSession();
        useAuthStore.getState().setPendingProfileRead(true);
        await readAccount();
      }),

    retry: () => runAlone(readAccount),

    startOver: () =>
      runAlone(async () => {
        disarm();
        await abandonSession();
        if (router.canGoBack()) router.back();
        else router.replace('/onboarding');
      }),
  };
}
