import { useAuthStore } from '@/api/session/authStore';
import { CAMPAIGN_INTENT_TTL_MS } from './campaignIntentStore';
import { useInviteCodeStore } from './inviteCodeStore';

const store = useInviteCodeStore.getState;

beforeEach(() => jest.useFakeTimers({ now: 5_000 }));
afterEach(() => jest.useRealTimers());

it('holds a code for a day', () => {
  store().hold(' ELIF7 ');
  store().hold('  ');
  jest.setSystemTime(5_000 + CAMPAIGN_INTENT_TTL_MS - 1);
  expect(store().peek()).toBe('ELIF7');
  jest.setSystemTime(5_000 + CAMPAIGN_INTENT_TTL_MS);
  expect(store().peek()).toBeNull();
});

it('forgets the code when the student signs in', () => {
  store().hold('ELIF7');
  useAuthStore.setState({ isAuthenticated: true });
  expect(store().peek()).toBeNull();
});
