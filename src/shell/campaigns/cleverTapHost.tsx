// Hears from the first sync on: it sends the events that waited for it.
import '@/services/clevertap/legacyEvents';
import { useCleverTapBridgeProbe } from '@/services/clevertap/useCleverTapBridgeProbe';
import { useCleverTapIdentity } from '@/services/clevertap/useCleverTapIdentity';
import { useCampaignRouting } from './useCampaignRouting';
import { useInAppSuppression } from './useInAppSuppression';

/** Ties the app to its CRM for as long as it runs. */
export function CleverTapHost() {
  useCleverTapIdentity();
  useInAppSuppression();
  useCampaignRouting();
  useCleverTapBridgeProbe();
  return null;
}
