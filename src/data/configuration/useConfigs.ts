import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { kept } from '@/api/queryPersistence';
import { fetchConfigs, onboardingKeys } from './configService';

/** The public configuration of a country; while another country's loads, the last one stays. */
export function useConfigs(country?: string, { enabled = true } = {}) {
  return useQuery({
    queryKey: onboardingKeys.configs(country),
    queryFn: () => fetchConfigs(country),
    ...kept,
    enabled,
    placeholderData: keepPreviousData,
  });
}
