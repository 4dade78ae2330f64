import { ApiError, parseErrorBody } from '@/api/ApiError';
import { isNetworkError } from '@/utils/requestFailure';

/** The second-generation account answer, as far as the app reads it. */
export type MeResponse = {
  id: number;
  profiles?: readonly {
    id: number;
    type: string;
    academic_profile_confirmation_due?: boolean;
    phone_number_due?: boolean;
  }[];
  inactive_profiles?: readonly { type: string; state: string }[];
  first_name?: string | null;
  last_name?: string | null;
  email?: string | null;
  /** The server made the address up. */
  is_generated_email?: boolean;
  phone_number?: string | null;
  country?: {
    id: number;
    country_name: string;
    iso_code: string;
    code: string | number;
    language: string;
    flag?: string | null;
    timezone?: string | null;
  } | null;
};

/** Why an account may not use the app; null when it may. */
export type AccountState = 'disabled' | 'inactive' | 'notStudent' | null;

export type ProfileLoadFailure = 'offline' | 'rejected' | 'rate_limited' | 'server' | null;

const isStudent = (profile: { type: string }) => profile.type === 'student';

export function hasStudentProfile(me: MeResponse): boolean {
  return me.profiles?.some(isStudent) ?? false;
}

export function resolveAccountState(me: MeResponse): AccountState {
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
