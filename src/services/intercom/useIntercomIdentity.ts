import { useStudentProfile } from '@/hooks/auth/useStudentProfile';
import { useKeyedEffect } from '@/hooks/useKeyedEffect';
import { useMountEffect } from '@/hooks/useMountEffect';
import { onSignOut } from '@/services/onSignOut';
import { buildIntercomAttributes, intercomIdentityKey } from './attributes';
import { followIdentity } from './followIdentity';
import { logoutIntercom } from './session';

/** The support messenger knows the signed-in student, and nobody once they have signed out. */
export function useIntercomIdentity(): void {
  const { data: student } = useStudentProfile();
  useKeyedEffect(buildIntercomAttributes(student), intercomIdentityKey, followIdentity);

  useMountEffect(() => onSignOut(logoutIntercom));
}
