import { useAuthStore } from '@/api/session/authStore';
import { startCampaignLinkListener } from '@/services/airbridge/campaignLinks';
import { useInviteCodeStore } from '@/services/links/inviteCodeStore';
import { useMountEffect } from '@/utils/react/useMountEffect';
import './testHandle';
import { useCampaignLinkRouting } from './useCampaignLinkRouting';
import { useHeldLinkRouting } from './useHeldLinkRouting';

/** An invite is for signing up: whoever signs in has no use for its code. */
const forgetInviteAtSignIn = () =>
  useAuthStore.subscribe((session, previous) => {
    if (session.isAuthenticated && !previous.isAuthenticated) useInviteCodeStore.getState().clear();
  });

/** Leads links from outside to their screens for as long as the app runs. */
export function AirbridgeHost() {
  useMountEffect(() => void startCampaignLinkListener());
  useMountEffect(forgetInviteAtSignIn);
  useCampaignLinkRouting();
  useHeldLinkRouting();
  return null;
}
