import { queryOptions } from '@tanstack/react-query';
import { apiGet } from '@/api/client';
import { API_BASE_URL, QUERY_CONFIG, RETRY_CONFIG } from '@/api/config';
import {
  type AccountState,
  hasStudentProfile,
  type MeResponse,
  resolveAccountState,
} from '@/api/session/accountState';
import { useAuthStore } from '@/api/session/authStore';
import { fetchMe } from './configService';
import { userKeys } from './userKeys';

export { userKeys };

export type PhoneRecord = { number?: string | null; country_code?: string | null };

export type UserCountry = {
  id?: number;
  name?: string;
  iso_code?: string;
  /** The dialling code. */
  code?: string | number;
  language?: string;
  flag?: string;
};

/** The current user in one shape, whichever generation of the server answered. */
export type UserInfo = {
  id: number;
  user_id: string;
  first_name: string;
  last_name: string;
  email: string;
  /** Read it with `phoneNumberOf`. */
  phone_number: string | PhoneRecord | null;
  grade: string;
  paths: readonly { name?: string }[];
  path_group: { name?: string } | null;
  config: Record<string, unknown> | null;
  referral_code: string | null;
  country: UserCountry | null;
  is_notification_permission_granted: boolean;
  is_vyo_enabled: boolean;
  timezone: string;
  academic_profile_confirmation_due?: boolean;
  phone_number_due?: boolean;
  account_state: AccountState;
  has_student_profile: boolean;
};

/** The student record of the main API. */
export type StudentInfo = Omit<UserInfo, 'phone_number'> & { phone_number: PhoneRecord | null };

type LegacyStudent = { [Field in keyof StudentInfo]?: StudentInfo[Field] | null };

/** The national number as text; the two server generations write it differently. */
export function phoneNumberOf(user: Pick<UserInfo, 'phone_number'>): string | null {
  const phone = user.phone_number;
  return (typeof phone === 'string' ? phone : phone?.number) || null;
}

export function mapMeResponseToUserInfo(me: MeResponse): UserInfo {
  const student = me.profiles?.find((profile) => profile.type === 'student');
  const { country } = me;
  return {
    id: student?.id ?? me.id,
    user_id: '',
    first_name: me.first_name || 'User',
    last_name: me.last_name ?? '',
    email: me.is_generated_email === true ? '' : (me.email ?? ''),
    phone_number: me.phone_number ?? null,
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
          flag: country.flag ?? '',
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

function mapLegacyStudent(student: LegacyStudent): StudentInfo {
  return {
    id: student.id ?? 0,
    user_id: student.user_id ?? '',
    first_name: student.first_name ?? '',
    last_name: student.last_name ?? '',
    email: student.email ?? '',
    phone_number: student.phone_number ?? null,
    grade: student.grade ?? '',
    paths: student.paths ?? [],
    path_group: student.path_group ?? null,
    config: student.config ?? null,
    referral_code: student.referral_code ?? null,
    country: student.country ?? null,
    is_notification_permission_granted: student.is_notification_permission_granted ?? false,
    is_vyo_enabled: student.is_vyo_enabled ?? true,
    timezone: student.timezone || 'UTC',
    account_state: null,
    has_student_profile: true,
  };
}

const fetchLegacyStudent = () => apiGet<LegacyStudent>(`${API_BASE_URL}/v4/students/me/`);

/** The signed-in user, read from the server generation that the session belongs to. */
export async function fetchUser(): Promise<UserInfo> {
  if (useAuthStore.getState().refreshToken) {
    return mapMeResponseToUserInfo(await fetchMe());
  }
  const student = mapLegacyStudent(await fetchLegacyStudent());
  return { ...student, first_name: student.first_name || 'User' };
}

export async function fetchStudentProfile(): Promise<StudentInfo> {
  const student = mapLegacyStudent(await fetchLegacyStudent());
  return { ...student, academic_profile_confirmation_due: false };
}

/** Never tried again by itself: the launch shows a failed read at once and offers to repeat it. */
export const currentUserQuery = queryOptions({
  ...QUERY_CONFIG.USER,
  queryKey: userKeys.current(),
  queryFn: fetchUser,
  meta: { isKept: true, outlivesFailure: true, followsTokens: true },
  retry: false,
  retryOnMount: false,
});

export const studentProfileQuery = queryOptions({
  ...QUERY_CONFIG.USER,
  ...RETRY_CONFIG,
  queryKey: userKeys.studentProfile(),
  queryFn: fetchStudentProfile,
  meta: { isKept: true, outlivesFailure: true },
});
