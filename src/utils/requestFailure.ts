import { networkStatus } from './networkStatus';

/** The HTTP status that a failed API call carries: 408 when it ran out of time. */
export function statusOf(error: unknown): number | null {
  return error instanceof Error && 'status' in error && typeof error.status === 'number'
    ? error.status
    : null;
}

/** No connection, or no answer in time. */
export function isNetworkError(error: unknown): boolean {
  if (statusOf(error) !== null) return statusOf(error) === 408;
  if (error instanceof TypeError) return error.message === 'Network request failed';
  return error instanceof Error && error.message.startsWith('fetch failed: ');
}

/** The device's own connection is why a request failed; of one that ran out of time the server may be. */
export function isConnectionMissing(error: unknown): boolean {
  if (statusOf(error) === null) return isNetworkError(error);
  const { isOnline, isInternetReachable } = networkStatus.getSnapshot();
  return isNetworkError(error) && !(isOnline && isInternetReachable);
}
