import { useAuthStore } from '@/api/session/authStore';
import { onStudentGone } from '@/api/session/sessionState';
import { useStudentProfile } from '@/data/account/useStudentProfile';
import { onNotificationPermissionGranted } from '@/services/notifications/permissionBus';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { useKeyedEffect } from '@/utils/react/useKeyedEffect';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { endTogether } from '@/utils/signal';
import { buildCleverTapProfile, type CleverTapIdentity, cleverTapIdentityKey } from './attributes';
import { syncCleverTapPushToken } from './pushToken';
import {
  endCleverTapSession,
  isCleverTapIdentified,
  syncCleverTapIdentity,
  wasCleverTapIdentified,
} from './session';

function followIdentity(identity: CleverTapIdentity): () => void {
  const sync = () => {
    if (syncCleverTapIdentity(identity)) syncCleverTapPushToken();
  };
  sync();
  return endTogether(subscribeForegroundEdge(sync), onNotificationPermissionGranted(sync));
}

/** The CRM knows the signed-in student, and nobody once they have signed out. */
export function useCleverTapIdentity(): void {
  const { data: student } = useStudentProfile();
  useKeyedEffect(buildCleverTapProfile(student), cleverTapIdentityKey, followIdentity);

  useMountEffect(() => {
    // This start has given up a half-finished sign-in that the CRM may have been told of.
    const { hasAbandonedSignIn } = useAuthStore.getState();
    if (hasAbandonedSignIn && wasCleverTapIdentified()) endCleverTapSession();
  });
  useMountEffect(() =>
    onStudentGone((wasSignedIn) => {
      if (wasSignedIn || isCleverTapIdentified()) endCleverTapSession();
    }),
  );
}
