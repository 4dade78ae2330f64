import type { StudentInfo } from '@/data/account/userService';

/** What the partner services are told about a student. */
export type StudentProfile = Pick<
  StudentInfo,
  | 'id'
  | 'user_id'
  | 'email'
  | 'first_name'
  | 'last_name'
  | 'grade'
  | 'phone_number'
  | 'country'
  | 'paths'
  | 'path_group'
>;

/** A usable user id: old records hold blanks, or the text "null". */
export function readUserId(userId: string | null | undefined): string | null {
  const trimmed = userId?.trim();
  return trimmed && trimmed !== 'null' ? trimmed : null;
}

export const fullNameOf = (profile: Pick<StudentProfile, 'first_name' | 'last_name'>) =>
  [profile.first_name, profile.last_name].filter(Boolean).join(' ').trim();

export const pathNamesOf = (profile: Pick<StudentProfile, 'paths'>) =>
  profile.paths
    .map((path) => path.name)
    .filter(Boolean)
    .join(', ');
