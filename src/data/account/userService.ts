import { queryOptions } from '@tanstack/react-query';
import type { InferOutput } from 'valibot';
import { apiGet } from '@/api/client';
import { API_BASE_URL, QUERY_CONFIG, RETRY_CONFIG } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import type { AccountState } from '@/api/session/accountState';
import { useAuthStore } from '@/api/session/authStore';
import {
  anyRecord,
  flagOr,
  idNumber,
  idText,
  inner,
  listOf,
  numeric,
  readAs,
  shape,
  text,
  textOr,
  textOrNull,
  textOrNumber,
} from '@/utils/shape';
import { fetchMe, hasStudentProfile, type MeResponse, resolveAccountState } from './meResponse';
import { userKeys } from './userKeys';

const phoneRecord = shape({ number: textOrNull, country_code: textOrNull });
export type PhoneRecord = InferOutput<typeof phoneRecord>;

const userCountry = shape({
  id: numeric,
  name: text,
  iso_code: text,
  /** The dialling code. */
  code: textOrNumber,
  language: text,
  flag: text,
});
export type UserCountry = InferOutput<typeof userCountry>;

/** The student record of the main API, with a value for every field that it leaves out. */
const studentSchema = shape({
  id: idNumber,
  user_id: idText,
  first_name: textOr(''),
  last_name: textOr(''),
  email: textOr(''),
  phone_number: inner(phoneRecord),
  grade: textOr(''),
  paths: listOf(shape({ name: text })),
  path_group: inner(shape({ name: text })),
  config: inner(anyRecord),
  referral_code: textOrNull,
  country: inner(userCountry),
  is_notification_permission_granted: flagOr(false),
  is_vyo_enabled: flagOr(true),
  timezone: textOr('UTC'),
});

/** The current user in one shape, whichever generation of the server answered. */
export type UserInfo = Omit<InferOutput<typeof studentSchema>, 'phone_number'> & {
  /** Read it with `phoneNumberOf`. */
  phone_number: string | PhoneRecord | null;
  academic_profile_confirmation_due?: boolean;
  phone_number_due?: boolean;
  account_state: AccountState;
  has_student_profile: boolean;
};

/** The student record of the main API. */
export type StudentInfo = Omit<UserInfo, 'phone_number'> & { phone_number: PhoneRecord | null };

/** The national number as text; the two server generations write it differently. */
export function phoneNumberOf(user: Pick<UserInfo, 'phone_number'>): string | null {
  const phone = user.phone_number;
  return (typeof phone === 'string' ? phone : phone?.number) || null;
}

export function mapMeResponseToUserInfo(me: MeResponse): UserInfo {
  const student = me.profiles.find((profile) => profile.type === 'student');
  const { country } = me;
  return {
    id: student?.id || me.id,
    user_id: '',
    first_name: me.first_name || 'User',
    last_name: me.last_name,
    email: me.is_generated_email ? '' : me.email,
    phone_number: me.phone_number,
    grade: '',
    paths: [],
    path_group: null,
    config: null,
    referral_code: null,
    country: country
      ? {
          id: country.id,
          name: country.country_name,
          iso_code: country.iso_code,
          code: country.code,
          language: country.language,
          flag: country.flag,
        }
      : null,
    is_notification_permission_granted: false,
    is_vyo_enabled: true,
    timezone: country?.timezone ?? '',
    academic_profile_confirmation_due: student?.academic_profile_confirmation_due === true,
    phone_number_due: student?.phone_number_due === true,
    account_state: resolveAccountState(me),
    has_student_profile: hasStudentProfile(me),
  };
}

async function fetchLegacyStudent(): Promise<StudentInfo> {
  const student = readAs(studentSchema, await apiGet(`${API_BASE_URL}/v4/students/me/`));
  return {
    ...student,
    timezone: student.timezone || 'UTC',
    account_state: null,
    has_student_profile: true,
  };
}

/** The signed-in user, read from the server generation that the session belongs to. */
export async function fetchUser(): Promise<UserInfo> {
  if (useAuthStore.getState().refreshToken) {
    return mapMeResponseToUserInfo(await fetchMe());
  }
  const student = await fetchLegacyStudent();
  return { ...student, first_name: student.first_name || 'User' };
}

export async function fetchStudentProfile(): Promise<StudentInfo> {
  const student = await fetchLegacyStudent();
  return { ...student, academic_profile_confirmation_due: false };
}

/** Never tried again by itself: the launch shows a failed read at once and offers to repeat it. */
export const currentUserQuery = queryOptions({
  ...QUERY_CONFIG.USER,
  queryKey: userKeys.current(),
  queryFn: fetchUser,
  retry: false,
  retryOnMount: false,
  ...kept,
  meta: { ...kept.meta, outlivesFailure: true, followsTokens: true },
});

export const studentProfileQuery = queryOptions({
  ...QUERY_CONFIG.USER,
  ...RETRY_CONFIG,
  queryKey: userKeys.studentProfile(),
  queryFn: fetchStudentProfile,
  ...kept,
  meta: { ...kept.meta, outlivesFailure: true },
});
