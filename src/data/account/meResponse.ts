import type { InferOutput } from 'valibot';
import { apiGet } from '@/api/client';
import { API_BASE_URL_V2 } from '@/api/config';
import type { AccountState } from '@/api/session/accountState';
import {
  flag,
  idNumber,
  inner,
  listOf,
  numeric,
  readAs,
  requiredText,
  shape,
  text,
  textOr,
  textOrNull,
  textOrNumber,
} from '@/utils/shape';

/** The second-generation account answer, as far as the app reads it. */
const meSchema = shape({
  id: idNumber,
  profiles: listOf(
    shape({
      id: idNumber,
      type: requiredText(),
      academic_profile_confirmation_due: flag,
      phone_number_due: flag,
    }),
  ),
  inactive_profiles: listOf(shape({ type: requiredText(), state: textOr('') })),
  first_name: textOr(''),
  last_name: textOr(''),
  email: textOr(''),
  /** The server made the address up. */
  is_generated_email: flag,
  phone_number: textOrNull,
  country: inner(
    shape({
      id: numeric,
      country_name: text,
      iso_code: text,
      code: textOrNumber,
      language: text,
      flag: textOr(''),
      timezone: textOr(''),
    }),
  ),
});

export type MeResponse = InferOutput<typeof meSchema>;

/** @param headers sent beside the usual ones, such as the authorization of a session not stored yet */
export async function fetchMe(headers?: Record<string, string>): Promise<MeResponse> {
  return readAs(meSchema, await apiGet(`${API_BASE_URL_V2}/api/user/v1/me`, headers));
}

const isStudent = (profile: { type: string }) => profile.type === 'student';

type Profiles = Partial<Pick<MeResponse, 'profiles' | 'inactive_profiles'>>;

export function hasStudentProfile(me: Profiles): boolean {
  return me.profiles?.some(isStudent) ?? false;
}

export function resolveAccountState(me: Profiles): AccountState {
  if (hasStudentProfile(me)) return null;
  const inactiveStudent = me.inactive_profiles?.find(isStudent);
  if (inactiveStudent) return inactiveStudent.state === 'banned' ? 'disabled' : 'inactive';
  const hasAnyProfile = Boolean(me.profiles?.length || me.inactive_profiles?.length);
  return hasAnyProfile ? 'notStudent' : null;
}
