import { nonEmpty, pipe, string } from 'valibot';
import { apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { readAs, shape } from '@/utils/shape';
import { liveCourseKeys } from './liveCourseService';

const registration = shape({ join_url: pipe(string(), nonEmpty()) });

/** Puts the student on the lesson's list; the answer has the address of the meeting. */
export async function registerLiveCourseSession(lessonId: number) {
  const address = `${API_BASE_URL}/live-course/v2/${lessonId}/registration/`;
  return readAs(registration, await apiPost(address, {}));
}

/** The lesson that a calendar event stands for, as in "live-course:42". */
export function parseLiveCoursePk(eventId: string): number | null {
  const [kind, id] = eventId.split(':');
  const pk = Number(id);
  return kind === 'live-course' && Number.isInteger(pk) && pk > 0 ? pk : null;
}

export const useResolveJoinUrl = () =>
  useInteractiveMutation({
    mutationKey: [...liveCourseKeys.all, 'registration'],
    mutationFn: registerLiveCourseSession,
    retry: 0,
  });
