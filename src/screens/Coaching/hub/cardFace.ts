import { resolveQueryScreenState } from '@/components/ui/queryState';

export type OverviewFlags = {
  status: 'pending' | 'error' | 'success';
  isRetrying?: boolean;
  isPaused?: boolean;
  isOnline?: boolean;
  hasData?: boolean;
  /** The last "Try again" has failed as well. */
  retryFailed?: boolean;
};

export type BlockFlags = OverviewFlags & {
  /** Names of the overview's blocks that the server could not make. */
  unavailable: readonly string[];
};

export type CardFailure =
  { state: 'error'; offline: true } | { state: 'error'; offline?: undefined; retryFailed: boolean };

/** What a card shows in place of its content; nothing once the overview has been read. */
export function resolveWaitingFace({
  status,
  isRetrying = false,
  isPaused = false,
  isOnline = true,
  hasData = status !== 'pending',
  retryFailed = false,
}: OverviewFlags): { state: 'loading' } | CardFailure | undefined {
  const face = resolveQueryScreenState({
    isPending: isRetrying || status === 'pending',
    isPaused,
    isError: status === 'error' && !isRetrying,
    isOnline,
    hasData,
  });
  if (face === 'offline') return { state: 'error', offline: true };
  if (face === 'loading') return { state: 'loading' };
  return face === 'error' ? { state: 'error', retryFailed } : undefined;
}

/** What a card shows when the overview has been read and lacks its block. */
export const resolveMissingFace = (
  block: string,
  { unavailable, retryFailed = false }: BlockFlags,
): { state: 'empty' } | CardFailure =>
  unavailable.includes(block) ? { state: 'error', retryFailed } : { state: 'empty' };
