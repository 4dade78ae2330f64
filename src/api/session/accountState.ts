import type { InferOutput } from 'valibot';
import { ApiError, parseErrorBody } from '@/api/ApiError';
import { isNetworkError } from '@/utils/requestFailure';
import {
  flag,
  inner,
  listOf,
  numberOr,
  numeric,
  requiredText,
  shape,
  text,
  textOr,
  textOrNull,
  textOrNumber,
} from '@/utils/shape';

/** The second-generation account answer, as far as the app reads it. */
export const meSchema = shape({
  id: numberOr(0),
  profiles: listOf(
    shape({
      id: numberOr(0),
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

/** Why an account may not use the app; null when it may. */
export type AccountState = 'disabled' | 'inactive' | 'notStudent' | null;

export type ProfileLoadFailure = 'offline' | 'rejected' | 'rate_limited' | 'server' | null;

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

export function isAccountDisabledError(error: unknown): boolean {
  return (
    error instanceof ApiError &&
    error.status === 403 &&
    parseErrorBody(error)?.error === 'account_disabled'
  );
}

/** How the launch explains a failed profile read; null when an account state explains it instead. */
export function profileLoadFailure(error: unknown): ProfileLoadFailure {
  if (isNetworkError(error)) return 'offline';
  if (!(error instanceof ApiError)) return 'rejected';
  if (isAccountDisabledError(error)) return null;
  if (error.status === 429) return 'rate_limited';
  return error.status >= 500 ? 'server' : 'rejected';
}
