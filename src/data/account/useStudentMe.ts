import { useQuery } from '@tanstack/react-query';
import { is404 } from '@/api/ApiError';
import { apiGet } from '@/api/client';
import { API_BASE_URL_V2 } from '@/api/config';
import { inner, readAs, requiredNumber, requiredText, shape } from '@/utils/shape';
import { userKeys } from './userKeys';

const choice = inner(shape({ id: requiredNumber(), name: requiredText() }));
const studentMe = shape({ level: choice, grade: choice, exam: choice, track: choice });

/** The education choices that the server has on record. */
export type RecordedProfile = {
  levelId: number;
  gradeId: number | null;
  examId: number | null;
  trackId: number | null;
};

async function readRecordedProfile(): Promise<RecordedProfile | null> {
  try {
    const answer = await apiGet(`${API_BASE_URL_V2}/api/student/v1/me`);
    const { level, grade, exam, track } = readAs(studentMe, answer);
    if (!level) return null;
    return {
      levelId: level.id,
      gradeId: grade?.id ?? null,
      examId: exam?.id ?? null,
      trackId: track?.id ?? null,
    };
  } catch (error) {
    if (is404(error)) return null;
    throw error;
  }
}

/** The education choices that the server has on record for the student; null when there are none. */
export function useStudentMe({ enabled = true } = {}) {
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: userKeys.studentMe(),
    queryFn: readRecordedProfile,
    enabled,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  });
  return { recorded: data ?? null, isLoading, isError, refetch };
}
