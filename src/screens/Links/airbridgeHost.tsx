import { useMountEffect } from '@/hooks/useMountEffect';
import { startCampaignLinkListener } from '@/services/airbridge/campaignLinks';
import './openSystemLink';
import { useCampaignLinkRouting } from './useCampaignLinkRouting';
import { useHeldLinkRouting } from './useHeldLinkRouting';

/** Leads links from outside to their screens for as long as the app runs. */
export function AirbridgeHost() {
  useMountEffect(() => void startCampaignLinkListener());
  useCampaignLinkRouting();
  useHeldLinkRouting();
  return null;
}
