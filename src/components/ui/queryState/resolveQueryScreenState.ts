/** The one face that a screen shows for a query; "default" is its content. */
export type QueryScreenState = 'offline' | 'error' | 'loading' | 'empty' | 'default';

export interface QueryStateFlags {
  isPending: boolean;
  /** The fetch waits for the network. */
  isPaused: boolean;
  isError: boolean;
  isOnline: boolean;
  hasData: boolean;
  isEmpty?: boolean;
  /** Keeps showing what is there when only a refresh failed. */
  keepDataOnError?: boolean;
}

export function resolveQueryScreenState({
  isPending,
  isPaused,
  isError,
  isOnline,
  hasData,
  isEmpty = false,
  keepDataOnError = false,
}: QueryStateFlags): QueryScreenState {
  if (!hasData && (isPaused || (isPending && !isOnline))) return 'offline';
  if (isError && hasData && keepDataOnError) return 'default';
  if (isError) return isOnline ? 'error' : 'offline';
  if (isPending) return 'loading';
  return isEmpty ? 'empty' : 'default';
}

interface FetchFlags {
  isError: boolean;
  isFetching: boolean;
  isOnline: boolean;
}

/** Tells a failure that is being tried again, which looks like loading, from one that stands. */
export function foldInFlightRetry({ isError, isFetching, isOnline }: FetchFlags) {
  const retrying = isError && isFetching && isOnline;
  return { retrying, isError: isError && !retrying };
}
