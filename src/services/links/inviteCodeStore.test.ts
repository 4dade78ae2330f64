import { CAMPAIGN_INTENT_TTL_MS } from './campaignIntentStore';
import { useInviteCodeStore } from './inviteCodeStore';

it('holds a code for a day', () => {
  const { hold, peek } = useInviteCodeStore.getState();
  jest.useFakeTimers({ now: 5_000 });
  hold(' ELIF7 ');
  hold('  ');
  jest.setSystemTime(5_000 + CAMPAIGN_INTENT_TTL_MS - 1);
  expect(peek()).toBe('ELIF7');
  jest.setSystemTime(5_000 + CAMPAIGN_INTENT_TTL_MS);
  expect(peek()).toBeNull();
  jest.useRealTimers();
});
