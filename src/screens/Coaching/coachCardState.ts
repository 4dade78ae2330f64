import { resolveQueryScreenState } from '@/components/ui/queryState';
import type { CounselingCoach } from '@/data/coaching/counselingRecords';
import { unreadBadgeText } from '@/data/coaching/overview';
import { compact } from '@/utils/jsonObject';

type CoachCardInput = {
  status: 'pending' | 'error' | 'success';
  coach: CounselingCoach | null;
  /** Names of the overview's blocks that the server could not make. */
  unavailable: readonly string[];
  majorLabel: (major: string | null) => string | undefined;
  isRetrying?: boolean;
  isPaused?: boolean;
  isOnline?: boolean;
  hasData?: boolean;
  /** The last "Try again" has failed as well. */
  retryFailed?: boolean;
};

export type CoachCardData = {
  id: string;
  label: string;
  caption?: string;
  avatar: { url?: string; name: string };
  unreadBadge?: string;
};

export type CoachCardState =
  | { state: 'loading' | 'empty' }
  | { state: 'error'; offline: true }
  | { state: 'error'; offline?: undefined; retryFailed: boolean }
  | { state: 'default'; data: CoachCardData };

/** What the coach's card shows of the overview. */
export function resolveCoachCardState({
  status,
  coach,
  unavailable,
  majorLabel,
  isRetrying = false,
  isPaused = false,
  isOnline = true,
  hasData = status !== 'pending',
  retryFailed = false,
}: CoachCardInput): CoachCardState {
  const face = resolveQueryScreenState({
    isPending: isRetrying || status === 'pending',
    isPaused,
    isError: status === 'error' && !isRetrying,
    isOnline,
    hasData,
  });
  if (face === 'offline') return { state: 'error', offline: true };
  if (face === 'loading') return { state: 'loading' };
  if (face === 'error') return { state: 'error', retryFailed };
  if (!coach) {
    return unavailable.includes('coach') ? { state: 'error', retryFailed } : { state: 'empty' };
  }
  const name = `${coach.first_name} ${coach.last_name}`.trim();
  return {
    state: 'default',
    data: compact({
      id: String(coach.id),
      label: name,
      caption: majorLabel(coach.major),
      avatar: compact({ url: coach.picture ?? undefined, name }),
      unreadBadge: unreadBadgeText(coach.unread_message_count),
    }),
  };
}
