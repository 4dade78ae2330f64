import { pathNamesOf, readUserId, type StudentProfile } from '@/services/studentProfile';

export interface AnalyticsTraits {
  user_id: string;
  first_name?: string;
  grade?: string;
  country_code?: string | number;
  phone_number?: string;
  path?: string;
  path_group?: string;
}

export function buildAnalyticsTraits(
  student: StudentProfile | null | undefined,
): AnalyticsTraits | null {
  const userId = readUserId(student?.user_id);
  if (!student || !userId) return null;
  const countryCode = student.country?.code;
  const phoneNumber = student.phone_number?.number;
  const path = pathNamesOf(student);
  const pathGroup = student.path_group?.name;
  return {
    user_id: userId,
    ...(student.first_name && { first_name: student.first_name }),
    ...(student.grade && { grade: student.grade }),
    ...(countryCode != null && { country_code: countryCode }),
    ...(phoneNumber && { phone_number: phoneNumber }),
    ...(path && { path }),
    ...(pathGroup && { path_group: pathGroup }),
  };
}

/** Two records with the same key need no new identify. */
export const analyticsIdentityKey = (traits: AnalyticsTraits) => JSON.stringify(traits);
