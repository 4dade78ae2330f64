import { useEffect } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { onSignOut } from '@/api/session/sessionState';
import { useUser } from '@/data/account/useUser';
import { pushMessaging } from '@/platform/push';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { endTogether } from '@/utils/signal';
import { onNotificationPermissionGranted } from './permissionBus';
import {
  isPushRegistrationRetired,
  restartPushRegistration,
  retirePushToken,
  syncPushRegistration,
} from './pushRegistration';
import type { PushRegistrationTrigger } from './pushRegistrationRecord';

function followUser(userId: number): () => void {
  const sync = (trigger: PushRegistrationTrigger) => () => {
    void syncPushRegistration(userId, trigger);
  };
  restartPushRegistration();
  sync('cold-start')();
  return endTogether(
    pushMessaging.onTokenRefresh(sync('token-refresh')),
    useAuthStore.subscribe((session, previous) => {
      if (session.isAuthenticated && !previous.isAuthenticated) sync('sign-in')();
    }),
    subscribeForegroundEdge(sync('foreground')),
    onNotificationPermissionGranted(sync('permission-grant')),
  );
}

/** Keeps the server's record of where to push in step with the user and the phone's permission. */
export function usePushTokenRegistration(): void {
  const userId = useUser().data?.id;
  useEffect(() => (userId === undefined ? undefined : followUser(userId)), [userId]);

  useMountEffect(() =>
    onSignOut(() => {
      if (!isPushRegistrationRetired()) void retirePushToken();
    }),
  );
}
