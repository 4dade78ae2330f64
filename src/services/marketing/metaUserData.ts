import type { MetaUserDetails } from '@/platform/marketingEvents';
import type { StudentProfile } from '@/services/studentProfile';
import { Logger } from '@/utils/logger';
import { clearUserData, flush, setUserData } from './metaEvents';

interface MetaUserOptions {
  /** Only an address the student has proven may leave the app. */
  emailTrusted: boolean;
}

function phoneDigits(phone: StudentProfile['phone_number']): string {
  const number = phone?.number?.trim();
  return number ? `${phone?.country_code ?? ''}${number}`.replace(/\D/g, '') : '';
}

export function buildMetaUserDetails(
  student: StudentProfile | null | undefined,
  user: { email?: string } | null | undefined,
  { emailTrusted }: MetaUserOptions,
): MetaUserDetails | null {
  const userId = student?.user_id.trim();
  if (!student || !userId) return null;
  const firstName = student.first_name.trim();
  const lastName = student.last_name.trim();
  const phone = phoneDigits(student.phone_number);
  const country = student.country?.iso_code?.trim().toLowerCase();
  const email = emailTrusted ? user?.email?.trim() : '';
  return {
    userId,
    ...(firstName && { firstName }),
    ...(lastName && { lastName }),
    ...(phone && { phone }),
    ...(country && { country }),
    ...(email && { email }),
  };
}

/** Two records with the same key tell Meta the same. */
export const metaUserDetailsKey = (details: MetaUserDetails) =>
  JSON.stringify([
    details.userId,
    details.email ?? null,
    details.firstName ?? null,
    details.lastName ?? null,
    details.phone ?? null,
    details.country ?? null,
  ]);

let isSet = false;

const warn = (error: unknown) => Logger.warn('[MetaUserData] meta-events call failed', error);

/** Resolves true once Meta has been told. */
export async function syncMetaUserData(details: MetaUserDetails): Promise<boolean> {
  try {
    setUserData(details);
    isSet = true;
    return true;
  } catch (error) {
    warn(error);
    return false;
  }
}

export function clearMetaUserData(): void {
  try {
    // Events that wait in the SDK still belong to the student who is leaving.
    if (isSet) flush();
    clearUserData();
    isSet = false;
  } catch (error) {
    warn(error);
  }
}
