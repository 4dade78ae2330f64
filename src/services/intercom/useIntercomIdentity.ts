import { onSignOut } from '@/api/session/sessionState';
import { useStudentProfile } from '@/data/account/useStudentProfile';
import { useKeyedEffect } from '@/utils/react/useKeyedEffect';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { buildIntercomAttributes, intercomIdentityKey } from './attributes';
import { followIdentity } from './followIdentity';
import { logoutIntercom } from './session';

/** The support messenger knows the signed-in student, and nobody once they have signed out. */
export function useIntercomIdentity(): void {
  const { data: student } = useStudentProfile();
  useKeyedEffect(buildIntercomAttributes(student), intercomIdentityKey, followIdentity);

  useMountEffect(() => onSignOut(logoutIntercom));
}
