import { useQuery } from '@tanstack/react-query';
import { useAuthStore } from '@/api/session/authStore';
import { fetchCountryEducation, onboardingKeys } from '@/data/account/configService';

const HOUR = 60 * 60 * 1000;

/** The levels, grades, exams and tracks of a country. `readOnOpen` reads it again on every mount. */
export function useCountryEducation(isoCode = '', { readOnOpen = false } = {}) {
  const isSignedIn = useAuthStore((state) => state.token !== null);
  return useQuery({
    queryKey: onboardingKeys.country(isoCode),
    queryFn: () => fetchCountryEducation(isoCode),
    meta: { isKept: true },
    enabled: isoCode !== '' && isSignedIn,
    staleTime: 24 * HOUR,
    gcTime: 48 * HOUR,
    ...(readOnOpen && { refetchOnMount: 'always' }),
  });
}
