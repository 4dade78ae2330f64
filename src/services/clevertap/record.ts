import { loadSdk } from '@/platform/crm';
import type { EventProperties } from '@/services/marketing/parameters';
import { isEmissionSuppressed } from './session';

/** Records one event with the CRM; false when it could not be taken. */
export function recordCleverTapEvent(name: string, properties?: EventProperties): boolean {
  if (isEmissionSuppressed()) return false;
  const sdk = loadSdk();
  if (!sdk) return false;
  try {
    if (properties) sdk.recordEvent(name, properties);
    else sdk.recordEvent(name);
    return true;
  } catch {
    return false;
  }
}
