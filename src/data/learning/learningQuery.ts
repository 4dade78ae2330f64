import { type QueryKey, useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';

/** For what changes only by what the student does: it stays fresh until somebody marks it stale. */
export const LASTING = {
  ...RETRY_CONFIG,
  staleTime: Number.POSITIVE_INFINITY,
  refetchOnWindowFocus: false,
} as const;

/** For what a student may change on another device too. */
export const SHORT = { ...RETRY_CONFIG, staleTime: 30_000, refetchOnWindowFocus: false } as const;

type RecordQuery<T> = {
  /** Nothing is read without one. */
  id: number | undefined;
  key: (id: number) => QueryKey;
  read: (id: number) => Promise<T>;
  isEnabled?: boolean;
};

type Options<T> = {
  /** Shown at once, where nothing has been read yet. */
  initialData?: () => T | undefined;
  retry: number | ((failureCount: number, error: unknown) => boolean);
  retryDelay: (failureCount: number) => number;
  staleTime: number;
  /** "always" reads again even what counts as fresh. */
  refetchOnMount?: 'always';
  refetchOnWindowFocus: false | 'always';
};

/** Reads what belongs to one id, for as long as somebody is signed in. */
export function useLearningRecord<T>(
  { id, key, read, isEnabled = true }: RecordQuery<T>,
  options: Options<T>,
) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...options,
    queryKey: key(id ?? 0),
    // Also while disabled: whoever shows the same record at that time reads it with this function.
    queryFn: () => read(id ?? 0),
    enabled: isEnabled && isSignedIn && Boolean(id),
  });
}
