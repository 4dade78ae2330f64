import { recordCleverTapEvent } from '@/services/clevertap/record';
import { metaCustom } from './adapters';
import type { EventProperties } from './parameters';

/** One event to the CRM and to Meta; the app's own analytics are fed by `reportTrack`. */
export function trackEvent(name: string, properties?: EventProperties): void {
  recordCleverTapEvent(name, properties);
  metaCustom(name, properties);
}
