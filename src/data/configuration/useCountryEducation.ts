import { queryOptions, useQuery } from '@tanstack/react-query';
import { kept } from '@/api/queryPersistence';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { fetchCountryEducation, onboardingKeys } from './configService';

const HOUR = 60 * 60 * 1000;

/** A country's own id, and its levels, grades, exams and tracks. */
export const countryEducationQuery = (isoCode: string) =>
  queryOptions({
    queryKey: onboardingKeys.country(isoCode),
    queryFn: () => fetchCountryEducation(isoCode),
    staleTime: 24 * HOUR,
    ...kept,
  });

/** A step without its choices leads nowhere, so it goes on asking for them. */
const READ_AGAIN_MS = 5000;

/** `readOnOpen` reads the country's record again on every mount, until it succeeds. */
export function useCountryEducation(isoCode = '', { readOnOpen = false } = {}) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...countryEducationQuery(isoCode),
    enabled: isoCode !== '' && isSignedIn,
    ...(readOnOpen && { refetchOnMount: 'always' }),
    refetchInterval: ({ state }) => readOnOpen && state.status === 'error' && READ_AGAIN_MS,
  });
}
