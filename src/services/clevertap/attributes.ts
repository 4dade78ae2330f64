import {
  fullNameOf,
  pathNamesOf,
  readUserId,
  type StudentProfile,
} from '@/services/studentProfile';

export interface CleverTapProfile {
  Identity: string;
  Name?: string;
  first_name?: string;
  logged_in: true;
  country_code?: string;
  path?: string;
  path_group?: string;
}

export interface CleverTapIdentity {
  userId: string;
  profile: CleverTapProfile;
}

export function buildCleverTapProfile(
  student: StudentProfile | null | undefined,
): CleverTapIdentity | null {
  const userId = readUserId(student?.user_id);
  if (!student || !userId) return null;
  const name = fullNameOf(student);
  const countryCode = student.country?.code;
  const path = pathNamesOf(student);
  const pathGroup = student.path_group?.name;
  return {
    userId,
    profile: {
      Identity: userId,
      ...(name && { Name: name }),
      ...(student.first_name && { first_name: student.first_name }),
      logged_in: true,
      ...(countryCode != null && countryCode !== '' && { country_code: String(countryCode) }),
      ...(path && { path }),
      ...(pathGroup && { path_group: pathGroup }),
    },
  };
}

/** Two identities with the same key need no new sync. */
export const cleverTapIdentityKey = (identity: CleverTapIdentity) =>
  JSON.stringify(identity.profile);
