import { apiPost } from '@/api/client';
import { API_BASE_URL_V2 } from '@/api/config';
import { queryClient } from '@/api/queryClient';
import { onboardingKeys } from '@/data/configuration/configService';
import { readAnswer, shape, text, textOrNumber } from '@/utils/shape';
import { userKeys } from './userKeys';

export type NewUser = { full_name: string; country_id: number };

const newUser = shape({ first_name: text, last_name: text });

export const createUser = async (user: NewUser) =>
  readAnswer(newUser, await apiPost(`${API_BASE_URL_V2}/api/user/v1`, user));

type SchoolChoices = {
  level_id: number;
  grade_id?: number | null;
  exam_id?: number | null;
  track_id?: number | null;
};

const newStudent = shape({ user_id: textOrNumber });

export const createStudent = async (choices: SchoolChoices) =>
  readAnswer(newStudent, await apiPost(`${API_BASE_URL_V2}/api/student/v1`, choices));

/** A new profile changes who the student is, and what the server switches on for them. */
export function forgetOldProfile(): void {
  const keys = [
    userKeys.current(),
    userKeys.studentProfile(),
    onboardingKeys.allAuthenticatedConfigs(),
  ];
  for (const queryKey of keys) void queryClient.invalidateQueries({ queryKey });
}

export const setMarketingConsent = (granted: boolean) =>
  apiPost<unknown>(`${API_BASE_URL_V2}/api/user/v1/me/marketing-consent`, { granted });
