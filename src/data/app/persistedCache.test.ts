import { dehydrate } from '@tanstack/react-query';
import { ApiError } from '@/api/ApiError';
import { queryClient } from '@/api/queryClient';
import { userKeys } from '@/data/account/userKeys';
import { currentUserQuery, studentProfileQuery } from '@/data/account/userService';
import { persistOptions } from './persistedCache';

const fail = (error: Error) => () => Promise.reject(error);

beforeEach(() => {
  jest.useFakeTimers();
  queryClient.clear();
});
afterEach(() => jest.useRealTimers());

describe('what is kept on the device', () => {
  const keptKeys = () =>
    dehydrate(queryClient, persistOptions.dehydrateOptions).queries.map(({ queryKey }) => queryKey);

  it('is what asks for it', () => {
    const cache = queryClient.getQueryCache();
    cache.build(queryClient, { queryKey: ['kept'], meta: { isKept: true } }).setData('data');
    cache.build(queryClient, { queryKey: ['other'] }).setData('data');
    expect(keptKeys()).toEqual([['kept']]);
  });

  it('keeps the last known student through a failed read, and nobody else’s failure', async () => {
    const configuration = { queryKey: ['configuration'], meta: { isKept: true } };
    queryClient.setQueryData(userKeys.current(), 'student');
    queryClient.setQueryData(configuration.queryKey, 'flags');
    const queries = [currentUserQuery, studentProfileQuery, configuration];
    const reads = queries.map(({ queryKey, meta }) =>
      queryClient.prefetchQuery<unknown>({
        queryKey: [...queryKey],
        meta,
        queryFn: fail(new ApiError(500, '')),
        retry: false,
        staleTime: 0,
      }),
    );
    await jest.advanceTimersByTimeAsync(1);
    await Promise.all(reads);
    expect(keptKeys()).toEqual([userKeys.current()]);
  });
});
