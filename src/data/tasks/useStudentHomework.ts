import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import {
  fetchStudentHomeworkPage,
  type StudentHomework,
  studentHomeworkKeys,
} from './studentHomework';

const PAGE_SIZE = 100;
const MAX_PAGES = 10;

/** Every homework of the student, in the server's order. */
export async function fetchAllStudentHomework(): Promise<StudentHomework[]> {
  const all = new Map<number, StudentHomework>();
  for (let page = 1; page <= MAX_PAGES; page += 1) {
    const { results, next } = await fetchStudentHomeworkPage({ page, size: PAGE_SIZE });
    // A homework assigned meanwhile moves the others on by one: the last may come again.
    for (const homework of results) all.set(homework.id, homework);
    if (!next) return [...all.values()];
  }
  throw new Error(`Student homework exceeded ${MAX_PAGES} pages`);
}

export function useStudentHomework({ enabled = true } = {}) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...RETRY_CONFIG,
    queryKey: studentHomeworkKeys.list(),
    queryFn: fetchAllStudentHomework,
    enabled: enabled && isSignedIn,
    staleTime: 0,
    refetchOnMount: 'always',
  });
}
