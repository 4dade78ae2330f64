import { useAuthStore } from '@/api/session/authStore';
import { useCampaignIntentStore } from '@/services/links/campaignIntentStore';
import { HOME_DESTINATION } from '@/services/links/destination';
import { useInviteCodeStore } from '@/services/links/inviteCodeStore';
import { receiveCampaignLink } from './campaignLinks';
import { isAirbridgeLink } from './linkDomains';

const INVITE = 'tovrin://open?p_id=referral_submission&referral_code=ELIF7';

beforeEach(() => {
  useAuthStore.setState({ isAuthenticated: false });
  useCampaignIntentStore.setState({ pending: null, pendingDurable: false });
});

it.each([
  ['https://tovrin.abr.ge/x8', true],
  ['HTTPS://student:pw@ABR.GE:443?x', true],
  ['https://notabr.ge/x8', false],
  ['https://tovrin.example/?to=https://abr.ge', false],
  ['abr.ge/x8', false],
])('knows whose link %s is', (link, isTheirs) => {
  expect(isAirbridgeLink(link)).toBe(isTheirs);
});

it.each([
  { link: 'https://abr.ge/x8', leadsTo: HOME_DESTINATION },
  { link: 'tovrin://open?p_id=inbox', leadsTo: { pathname: '/inbox' } },
  { link: 'https://tovrin.example/prices', leadsTo: null },
  { link: ' ', leadsTo: null },
])('keeps where "$link" leads', ({ link, leadsTo }) => {
  receiveCampaignLink(link);
  const { pending, pendingDurable } = useCampaignIntentStore.getState();
  expect(pending).toEqual(leadsTo);
  expect(pendingDurable).toBe(leadsTo !== null);
});

it('keeps the code of an invite for signing up, and leads a signed-in student home', () => {
  receiveCampaignLink(INVITE);
  expect(useInviteCodeStore.getState().peek()).toBe('ELIF7');
  expect(useCampaignIntentStore.getState().pending).toBeNull();

  useInviteCodeStore.getState().clear();
  useAuthStore.setState({ isAuthenticated: true });
  receiveCampaignLink(INVITE);
  expect(useInviteCodeStore.getState().peek()).toBeNull();
  expect(useCampaignIntentStore.getState().pending).toBe(HOME_DESTINATION);
});
