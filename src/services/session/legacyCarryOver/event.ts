import { useAuthStore } from '@/api/session/authStore';
import { reportTrack } from '@/services/analytics/report';
import { appStorage } from '@/utils/storage';
import type { LegacyCarryOverOutcome } from './outcome';
import type { Progress } from './redeem';

const EVENT = 'Legacy Session Carry Over';
const PENDING_EVENT_KEY = 'legacy-carryover-pending-event';
const EVENT_HOLD_MS = 30_000;

export interface CarryOverReport {
  outcome: LegacyCarryOverOutcome;
  reason: string;
  step: Progress['step'];
  attempt: number;
}

/** Sends the event of a success that is still held back, if any. */
export function flushPendingCarryOverEvent(): void {
  const text = appStorage.getItem(PENDING_EVENT_KEY);
  if (text === null) return;
  appStorage.removeItem(PENDING_EVENT_KEY);
  try {
    const { properties, capturedAt } = JSON.parse(text);
    reportTrack(EVENT, properties, capturedAt);
  } catch {
    // A damaged event says nothing.
  }
}

/** With the student's id the event counts for the student, so it waits for that for a while. */
function flushOnceStudentIsKnown(): void {
  if (useAuthStore.getState().studentUserId) {
    flushPendingCarryOverEvent();
    return;
  }
  const finish = () => {
    clearTimeout(timer);
    unsubscribe();
    flushPendingCarryOverEvent();
  };
  const timer = setTimeout(finish, EVENT_HOLD_MS);
  const unsubscribe = useAuthStore.subscribe(({ studentUserId }) => {
    if (studentUserId) finish();
  });
}

export function reportCarryOver(report: CarryOverReport): void {
  const properties = { ...report, platform: 'android' };
  const capturedAt = new Date().toISOString();
  if (report.outcome !== 'success') {
    reportTrack(EVENT, properties, capturedAt);
    return;
  }
  appStorage.setItem(PENDING_EVENT_KEY, JSON.stringify({ properties, capturedAt }));
  flushOnceStudentIsKnown();
}
