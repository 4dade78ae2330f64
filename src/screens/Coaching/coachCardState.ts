import type { CounselingCoach } from '@/data/coaching/counselingRecords';
import { unreadBadgeText } from '@/data/coaching/overview';
import { compact } from '@/utils/jsonObject';
import {
  type BlockFlags,
  type CardFailure,
  resolveMissingFace,
  resolveWaitingFace,
} from './hub/cardFace';

type CoachCardInput = BlockFlags & {
  coach: CounselingCoach | null;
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
  majorLabel,
  ...flags
}: CoachCardInput): CoachCardState {
  const waiting = resolveWaitingFace(flags);
  if (waiting) return waiting;
  if (!coach) return resolveMissingFace('coach', flags);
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
