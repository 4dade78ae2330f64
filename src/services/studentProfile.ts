/** What the partner services are told about a student, as the student profile holds it. */
export interface StudentProfile {
  id: number;
  user_id: string;
  email: string;
  first_name: string;
  last_name: string;
  grade: string;
  phone_number: { number?: string | null; country_code?: string | null } | null;
  country: { code?: string | number | null; iso_code?: string; language?: string } | null;
  paths: readonly { name?: string }[];
  path_group: { name?: string } | null;
}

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
