import { type TimedWork, withTimeLimit } from '@/utils/withTimeLimit';
import { ApiError } from './ApiError';

/** A request that takes longer fails as a 408 with `message`. */
export function requestWithin<T>(ms: number, message: string, request: TimedWork<T>): Promise<T> {
  return withTimeLimit(ms, async (signal, restart) => {
    try {
      return await request(signal, restart);
    } catch (error) {
      if (!signal.aborted || error instanceof ApiError) throw error;
      throw new ApiError(408, message, error instanceof Error ? error.message : error);
    }
  });
}
