import { onlineManager } from '@tanstack/react-query';
import { is404 } from '../ApiError';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** How long data counts as fresh and is kept; spread into a query's options. */
export const QUERY_CONFIG = {
  USER: {
    staleTime: HOUR,
    gcTime: 2 * HOUR,
    refetchOnMount: false,
    refetchOnWindowFocus: false,
  },
  CONVERSATIONS: {
    staleTime: 5 * MINUTE,
    gcTime: 7 * DAY,
    refetchOnMount: true,
    refetchOnWindowFocus: true,
  },
  MESSAGES: {
    staleTime: MINUTE,
    gcTime: 30 * MINUTE,
    refetchOnMount: true,
    refetchOnWindowFocus: true,
  },
  DEFAULT: {
    staleTime: MINUTE,
    gcTime: 5 * MINUTE,
    refetchOnMount: false,
    refetchOnWindowFocus: true,
  },
} as const;

export const retryDelay = (failureCount: number) =>
  Math.min(SECOND * 2 ** failureCount, 30 * SECOND);

export const RETRY_CONFIG = { retry: 1, retryDelay };

/** A missing record is an answer, not a failure. */
export const RETRY_CONFIG_404_AWARE = {
  retry: (failureCount: number, error: unknown) => failureCount < 1 && !is404(error),
  retryDelay,
};

/** Offline, the cache holds the retry back until the network returns. */
export const RETRY_OFFLINE_PARK_ONLY = {
  retry: (failureCount: number) => failureCount < 1 && !onlineManager.isOnline(),
  retryDelay,
};
