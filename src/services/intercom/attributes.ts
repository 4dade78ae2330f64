import type { MessengerUser } from '@/platform/messenger';
import { fullNameOf, readUserId, type StudentProfile } from '@/services/studentProfile';

export interface IntercomIdentity {
  userId: string;
  attributes: MessengerUser;
}

export function buildIntercomAttributes(
  student: StudentProfile | null | undefined,
): IntercomIdentity | null {
  const userId = readUserId(student?.user_id);
  if (!student || !userId) return null;
  const name = fullNameOf(student);
  const phone = student.phone_number?.number;
  const countryCode = student.phone_number?.country_code;
  return {
    userId,
    attributes: {
      userId,
      ...(student.email && { email: student.email }),
      ...(name && { name }),
      ...(phone && { phone }),
      languageOverride: student.country?.language || 'en',
      customAttributes: {
        student_id: student.id,
        grade: student.grade,
        ...(countryCode && { country_code: countryCode }),
        app_type: 'vyo',
      },
    },
  };
}

/** Two identities with the same key need no new sync. */
export const intercomIdentityKey = (identity: IntercomIdentity) =>
  JSON.stringify(identity.attributes);
