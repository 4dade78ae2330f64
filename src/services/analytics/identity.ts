import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { userKeys } from '@/data/account/userKeys';
import { readUserId } from '@/services/studentProfile';
import { appStorage } from '@/utils/storage';
import { generateUUID } from '@/utils/uuid';

export interface AnalyticsIdentity {
  anonymousId: string;
  userId?: string;
}

const ANONYMOUS_ID_KEY = 'analytics-anonymous-id';

let anonymousId: string | null = null;

/** A new id for whoever uses this installation next. */
export function rotateAnonymousId(): string {
  anonymousId = generateUUID();
  try {
    appStorage.setItem(ANONYMOUS_ID_KEY, anonymousId);
  } catch {
    // It holds for this run.
  }
  return anonymousId;
}

function readStoredId(): string | null {
  try {
    return appStorage.getItem(ANONYMOUS_ID_KEY);
  } catch {
    return null;
  }
}

export function getAnonymousId(): string {
  anonymousId ??= readStoredId();
  return anonymousId || rotateAnonymousId();
}

/** The signed-in student as far as the app knows by now; never asks the server. */
export function currentUserId(): string | undefined {
  const profile = queryClient.getQueryData<{ user_id?: string }>(userKeys.studentProfile());
  const { isAuthenticated, studentUserId } = useAuthStore.getState();
  return (
    readUserId(profile?.user_id) ??
    (isAuthenticated ? readUserId(studentUserId) : null) ??
    undefined
  );
}

export const snapshotIdentity = (): AnalyticsIdentity => ({
  anonymousId: getAnonymousId(),
  userId: currentUserId(),
});
