import type { CounselingCoach } from '@/data/coaching/counselingRecords';
import { unreadBadgeText } from '@/data/coaching/overview';
import { compact } from '@/utils/jsonObject';
import { type CardFailure, type OverviewFlags, resolveWaitingFace } from './hub/cardFace';

type CoachCardInput = OverviewFlags & {
  coach: CounselingCoach | null;
  /** Names of the overview's blocks that the server could not make. */
  unavailable: readonly string[];
  majorLabel: (major: string | null) => string | undefined;
};

export type CoachCardData = {
  id: string;
  label: string;
  caption?: string;
  avatar: { url?: string; name: string };
  unreadBadge?: string;
};

export type CoachCardState =
  { state: 'loading' | 'empty' } | CardFailure | { state: 'default'; data: CoachCardData };

/** What the coach's card shows of the overview. */
export function resolveCoachCardState({
  coach,
  unavailable,
  majorLabel,
  ...flags
}: CoachCardInput): CoachCardState {
  const waiting = resolveWaitingFace(flags);
  if (waiting) return waiting;
  if (!coach) {
    return unavailable.includes('coach')
      ? { state: 'error', retryFailed: flags.retryFailed ?? false }
      : { state: 'empty' };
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
