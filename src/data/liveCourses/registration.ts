import { apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { readAs, requiredText, shape } from '@/utils/shape';

const registration = shape({ join_url: requiredText() });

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
    mutationKey: ['live-course', 'registration'],
    mutationFn: registerLiveCourseSession,
    retry: 0,
  });
