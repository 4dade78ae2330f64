import { useCampaignRouting } from './useCampaignRouting';
import { useCleverTapBridgeProbe } from './useCleverTapBridgeProbe';
import { useCleverTapIdentity } from './useCleverTapIdentity';
import { useInAppSuppression } from './useInAppSuppression';

/** Ties the app to its CRM for as long as it runs. */
export function CleverTapHost() {
  useCleverTapIdentity();
  useInAppSuppression();
  useCampaignRouting();
  useCleverTapBridgeProbe();
  return null;
}
