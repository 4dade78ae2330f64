import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL_V2 } from '@/api/config';
import type { MeResponse } from '@/api/session/accountState';
import { getAppVersion } from '@/utils/appVersion';

/** What the server switches on and sets for a country. Readers count a missing flag as on. */
export type RemoteConfig = {
  configs?: Record<string, unknown>;
  feature_flags?: Record<string, boolean>;
};

type NamedChoice = { id: number; name: string };
export type EducationTrack = NamedChoice;
export type EducationExam = NamedChoice & { tracks?: EducationTrack[] };
export type EducationGrade = NamedChoice & { exams?: EducationExam[] };
export type EducationLevel = NamedChoice & { grades?: EducationGrade[]; exams?: EducationExam[] };
export type EducationTemplate = { id: number; levels: EducationLevel[] };

export type CountryEducation = {
  /** The country's own id. */
  id: number;
  education_template?: EducationTemplate | null;
};

export type StudentMe = {
  level?: NamedChoice | null;
  grade?: NamedChoice | null;
  exam?: NamedChoice | null;
  track?: NamedChoice | null;
};

/** The education choices that the server has on record. */
export type RecordedProfile = {
  levelId: number;
  gradeId: number | null;
  examId: number | null;
  trackId: number | null;
};

export const onboardingKeys = {
  all: ['onboarding'] as const,
  configs: (country?: string) => [...onboardingKeys.all, 'configs', country] as const,
  country: (isoCode?: string) => [...onboardingKeys.all, 'country', isoCode] as const,
  authenticatedConfigs: (country = '') =>
    [...onboardingKeys.all, 'authenticatedConfigs', country] as const,
  studentMe: () => [...onboardingKeys.all, 'studentMe'] as const,
};

function pathWithQuery(path: string, parameters: Record<string, string | undefined>): string {
  const query = Object.entries(parameters)
    .filter((entry): entry is [string, string] => Boolean(entry[1]))
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `${API_BASE_URL_V2}${path}?${query.join('&')}`;
}

/** What holds for everybody in a country, signed in or not. */
export const fetchConfigs = (country?: string, appLanguage?: string) =>
  apiGet<RemoteConfig>(
    pathWithQuery('/public/config/v1', {
      country,
      platform: 'android',
      app_version: getAppVersion(),
      app_language: appLanguage,
    }),
  );

export const fetchAuthenticatedConfigs = (country?: string) =>
  apiGet<RemoteConfig>(
    pathWithQuery('/api/config/v1', {
      country,
      platform: 'android',
      app_version: getAppVersion(),
    }),
  );

export const fetchCountryEducation = (isoCode: string) =>
  apiGet<CountryEducation>(`${API_BASE_URL_V2}/api/country/v1/${isoCode}`);

export const createUser = (user: { full_name: string; country_id: number }) =>
  apiPost<{ first_name?: string | null; last_name?: string | null }>(
    `${API_BASE_URL_V2}/api/user/v1`,
    user,
  );

export const createStudent = (choices: {
  level_id: number;
  grade_id?: number;
  exam_id?: number;
  track_id?: number;
}) => apiPost<{ user_id: number | string }>(`${API_BASE_URL_V2}/api/student/v1`, choices);

export const setMarketingConsent = (granted: boolean) =>
  apiPost<unknown>(`${API_BASE_URL_V2}/api/user/v1/me/marketing-consent`, { granted });

export const fetchStudentMe = () => apiGet<StudentMe>(`${API_BASE_URL_V2}/api/student/v1/me`);

/** @param headers sent beside the usual ones, such as the authorization of a session not stored yet */
export const fetchMe = (headers?: Record<string, string>) =>
  apiGet<MeResponse>(`${API_BASE_URL_V2}/api/user/v1/me`, headers);

export function toRecordedProfile({
  level,
  grade,
  exam,
  track,
}: StudentMe): RecordedProfile | null {
  if (!level) return null;
  return {
    levelId: level.id,
    gradeId: grade?.id ?? null,
    examId: exam?.id ?? null,
    trackId: track?.id ?? null,
  };
}
