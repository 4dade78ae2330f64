import type { UseQueryResult } from '@tanstack/react-query';

export type QueryFlags = Pick<
  UseQueryResult,
  'data' | 'isPending' | 'isPaused' | 'isError' | 'isFetching'
>;

/** A failure that is being tried again does not stand yet. */
export function flagsOf({ data, isPending, isPaused, isError, isFetching }: QueryFlags) {
  const hasData = data !== undefined;
  return {
    hasData,
    isPending: isPending || (isError && isFetching && !hasData),
    isPaused,
    isError: isError && !isFetching,
  };
}

/** Several queries as one, which has data once all of them have. */
export function combineHubQueries(queries: readonly QueryFlags[]): QueryFlags {
  const flags = queries.map(flagsOf);
  return {
    data: flags.every(({ hasData }) => hasData) || undefined,
    isPending: flags.some(({ isPending }) => isPending),
    isPaused: flags.some(({ isPaused }) => isPaused),
    isError: flags.some(({ isError }) => isError),
    isFetching: false,
  };
}
