import { useAuthStore } from '@/api/session/authStore';
import { useStudentProfile } from '@/hooks/auth/useStudentProfile';
import { useKeyedEffect } from '@/hooks/useKeyedEffect';
import { useMountEffect } from '@/hooks/useMountEffect';
import { onNotificationPermissionGranted } from '@/services/notifications/permissionBus';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { buildCleverTapProfile, type CleverTapIdentity, cleverTapIdentityKey } from './attributes';
import { syncCleverTapPushToken } from './pushToken';
import { endCleverTapSession, isCleverTapIdentified, syncCleverTapIdentity } from './session';

function followIdentity(identity: CleverTapIdentity): () => void {
  const sync = () => {
    if (syncCleverTapIdentity(identity)) syncCleverTapPushToken();
  };
  sync();
  const subscriptions = [subscribeForegroundEdge(sync), onNotificationPermissionGranted(sync)];
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}

/** The CRM knows the signed-in student, and nobody once they have signed out. */
export function useCleverTapIdentity(): void {
  const { data: student } = useStudentProfile();
  useKeyedEffect(buildCleverTapProfile(student), cleverTapIdentityKey, followIdentity);

  useMountEffect(() =>
    useAuthStore.subscribe((session, previous) => {
      if (session.isAuthenticated) return;
      const isSignUpAbandoned =
        previous.refreshToken && !session.refreshToken && isCleverTapIdentified();
      if (previous.isAuthenticated || isSignUpAbandoned) endCleverTapSession();
    }),
  );
}
