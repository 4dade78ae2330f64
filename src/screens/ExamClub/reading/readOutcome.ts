import { isRefusal, type MockTestErrorKind, type ReaderCode } from '@/data/examClub/errors';
import type { OpticalReadOutcome } from '@/data/examClub/opticalFlowStore';
import type { TranslationKey } from '@/localization';

const READER_PREFIX = 'read:';

const isReaderFailure = (kind: MockTestErrorKind): kind is `read:${ReaderCode}` =>
  kind.startsWith(READER_PREFIX);

/** What a failed reading means for the student. */
export function readOutcomeOf(kind: MockTestErrorKind): OpticalReadOutcome {
  if (isReaderFailure(kind)) {
    return { status: 'failed', code: kind.slice(READER_PREFIX.length) as ReaderCode };
  }
  if (kind === 'validation') return { status: 'failed', code: 'general' };
  if (isRefusal(kind)) return { status: 'refused', refusal: kind };
  if (kind === 'unauthorized' || kind === 'forbidden') return { status: 'refused', refusal: null };
  return { status: 'unreachable' };
}

/** Where the texts about an unreadable photo stand. */
const FAILED_COPY = {
  all_answers_empty: 'readSummary.failed',
  paper_boundary_not_found: 'readFailed.paperBoundary',
  marker_detection_failed: 'readFailed.markers',
  multiple_bubbles_detected: 'readFailed.multipleBubbles',
  general: 'readFailed.general',
} as const satisfies Record<ReaderCode, string>;

/** For the other reasons the same photo would only fail again. */
export const offersReadRetry = (code: ReaderCode): boolean => code === 'general';

type FailedCopy = { title: TranslationKey; description: TranslationKey };

export function failedCopyOf(code: ReaderCode): FailedCopy {
  const texts = `v3.mockTestClub.${FAILED_COPY[code]}` as const;
  return { title: `${texts}.title`, description: `${texts}.description` };
}
