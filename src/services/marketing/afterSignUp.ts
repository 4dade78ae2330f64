import { useAuthStore } from '@/api/session/authStore';
import { getSessionEpoch } from '@/api/sessionEpoch';
import { fetchStudentProfile, fetchUser } from '@/data/account/userService';
import { buildCleverTapProfile } from '@/services/clevertap/attributes';
import { syncCleverTapIdentity } from '@/services/clevertap/session';
import { Logger } from '@/utils/logger';
import { flushFirebaseSignUp } from './heldFirebaseSignUp';
import { sendHeldMetaSignUp } from './heldMetaSignUp';
import { buildMetaUserDetails, syncMetaUserData } from './metaUserData';

const hasRefreshToken = () => Boolean(useAuthStore.getState().refreshToken);

/**
 * Right after a sign-up the student counts as signed out still, so nothing reads the profile that
 * the held events wait for. This does, once; `isSameSession` tells whether it still matters.
 */
async function withNewSession(
  warning: string,
  work: (isSameSession: () => boolean) => Promise<void>,
): Promise<void> {
  if (!hasRefreshToken()) return;
  const epoch = getSessionEpoch();
  try {
    await work(() => epoch === getSessionEpoch());
  } catch (error) {
    Logger.warn(warning, error);
  }
}

export const identifyCleverTapAfterSignUp = () =>
  withNewSession('[CleverTap] early identify skipped (non-fatal)', async (isSameSession) => {
    const identity = buildCleverTapProfile(await fetchStudentProfile());
    if (identity && isSameSession()) syncCleverTapIdentity(identity);
  });

export const flushFirebaseSignUpAfterSignUp = () =>
  withNewSession('[Firebase] sign-up profile read skipped (non-fatal)', async (isSameSession) => {
    const student = await fetchStudentProfile();
    if (isSameSession()) flushFirebaseSignUp(student);
  });

export const flushMetaSignUpAfterSignUp = () =>
  withNewSession('[Meta] sign-up details read skipped (non-fatal)', async (isSameSession) => {
    const [user, student] = await Promise.all([
      fetchUser().catch(() => null),
      fetchStudentProfile(),
    ]);
    if (!isSameSession()) return;
    const details = buildMetaUserDetails(student, user, { emailTrusted: hasRefreshToken() });
    if (!details) return;
    await syncMetaUserData(details);
    if (isSameSession()) sendHeldMetaSignUp(details.userId);
  });
