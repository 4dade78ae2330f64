import { useEffect } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { onSignOut } from '@/api/session/sessionState';
import { useStudentProfile } from '@/data/account/useStudentProfile';
import { requestIdle } from '@/platform/idle';
import { firebaseIdentity } from '@/services/marketing/adapters';
import { useKeyedEffect } from '@/utils/react/useKeyedEffect';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { rotateAnonymousId } from './identity';
import { reportIdentify } from './report';
import { type AnalyticsTraits, analyticsIdentityKey, buildAnalyticsTraits } from './traits';

const LATEST_IDENTIFY_MS = 2000;

let lastSentKey: string | null = null;

interface KnownStudent {
  traits: AnalyticsTraits;
  countryIso: string | undefined;
}

const keyOf = ({ traits }: KnownStudent) => analyticsIdentityKey(traits);

function identify({ traits, countryIso }: KnownStudent): void {
  const key = analyticsIdentityKey(traits);
  if (key === lastSentKey) return;
  lastSentKey = key;
  reportIdentify(traits);
  firebaseIdentity(traits.user_id, countryIso);
}

/** Collecting the facts of the device would hold up the first screen. */
const identifyWhenIdle = (student: KnownStudent) =>
  requestIdle(() => identify(student), LATEST_IDENTIFY_MS);

function forgetStudent(): void {
  rotateAnonymousId();
  reportIdentify({}, { anonymous: true });
  firebaseIdentity(null);
  lastSentKey = null;
}

/** The app's analytics know the signed-in student, and a stranger once they have signed out. */
export function useAnalyticsIdentify(): void {
  const { data: student } = useStudentProfile();
  const traits = buildAnalyticsTraits(student);

  const userId = traits?.user_id;
  const storedUserId = useAuthStore((session) => session.studentUserId);
  useEffect(() => {
    if (userId && userId !== storedUserId) useAuthStore.getState().setStudentUserId(userId);
  }, [userId, storedUserId]);

  useKeyedEffect(
    traits && { traits, countryIso: student?.country?.iso_code },
    keyOf,
    identifyWhenIdle,
  );

  useMountEffect(() => onSignOut(forgetStudent));
}
