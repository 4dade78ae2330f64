import { showSystemAlert } from '@/platform/systemAlert';
import { type OtaResult, SKIP_DETAILS, SKIP_TITLES } from '@/services/updates/result';

/** Tells why an update was not applied. */
export function explainSkip(result: OtaResult): void {
  if (!result.applied) showSystemAlert(SKIP_TITLES[result.code], SKIP_DETAILS[result.code]);
}
