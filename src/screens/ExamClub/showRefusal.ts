import { acknowledgeAlert } from '@/components/status';
import { type MockTestRefusal, refusalCopyOf } from '@/data/examClub/errors';
import type { TranslateFn } from '@/localization';
import { leaveMockTestFlow } from './flow';

/** Says why the student can't go on with a mock test, and then leaves its screens. */
export function showRefusal(refusal: MockTestRefusal, t: TranslateFn, { leave = true } = {}): void {
  const { title, description } = refusalCopyOf(refusal);
  acknowledgeAlert(t(title), t(description), {
    onAcknowledge: leave ? leaveMockTestFlow : undefined,
  });
}
