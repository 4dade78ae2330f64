import { useQuery } from '@tanstack/react-query';
import { is404 } from '@/api/ApiError';
import {
  fetchStudentMe,
  onboardingKeys,
  type RecordedProfile,
  toRecordedProfile,
} from '@/data/account/configService';

async function readRecordedProfile(): Promise<RecordedProfile | null> {
  try {
    return toRecordedProfile(await fetchStudentMe());
  } catch (error) {
    if (is404(error)) return null;
    throw error;
  }
}

/** The education choices that the server has on record for the student; null when there are none. */
export function useStudentMe({ enabled = true } = {}) {
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: onboardingKeys.studentMe(),
    queryFn: readRecordedProfile,
    enabled,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  });
  return { recorded: data ?? null, isLoading, isError, refetch };
}
