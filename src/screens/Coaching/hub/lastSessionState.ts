import type { CoachingSession } from '@/data/coaching/counselingRecords';
import {
  isSessionRatable,
  LAST_SESSION_BLOCK,
  type LastSessionCardData,
  summaryStateOf,
  type TimelineSession,
  toLastSessionCardData,
} from '@/data/coaching/sessionFormat';
import {
  type BlockFlags,
  type CardFailure,
  resolveMissingFace,
  resolveWaitingFace,
} from './cardFace';

type LastSessionInput = BlockFlags & {
  lastSession: CoachingSession | null;
  label: string;
  /** A BCP 47 tag. */
  locale: string;
  /** A summary is on its way as long as it was when the overview was read. */
  now: number;
};

export type LastSessionCardState = { canOpenHistory: boolean } & (
  | ((CardFailure | { state: 'loading' | 'empty' }) & { data?: undefined })
  | {
      state: TimelineSession['state'];
      data: LastSessionCardData;
      /** Present while the session can be rated. */
      ratableSessionId?: number;
    }
);

export function resolveLastSessionCardState({
  lastSession,
  label,
  locale,
  now,
  ...flags
}: LastSessionInput): LastSessionCardState {
  const missing = resolveMissingFace(LAST_SESSION_BLOCK, flags);
  const waiting = resolveWaitingFace(flags);
  if (waiting) {
    // While it is tried again, the link stays where it was.
    const hadFailed = flags.status === 'error' || missing.state === 'error';
    const isAfterFailure = flags.isRetrying === true && hadFailed;
    return { ...waiting, canOpenHistory: waiting.state === 'error' || isAfterFailure };
  }
  if (lastSession) {
    return {
      state: summaryStateOf(lastSession, now),
      data: toLastSessionCardData(lastSession, { label, locale }),
      ratableSessionId: isSessionRatable(lastSession) ? lastSession.id : undefined,
      canOpenHistory: true,
    };
  }
  return { ...missing, canOpenHistory: missing.state === 'error' };
}
