import { appStorage } from '@/utils/storage';
import { CAMPAIGN_INTENT_TTL_MS, useCampaignIntentStore } from './campaignIntentStore';
import type { RouteDestination } from './destination';

const store = useCampaignIntentStore.getState;
const lesson: RouteDestination = { pathname: '/courses/[pathId]', params: { pathId: '3' } };
const inbox: RouteDestination = { pathname: '/inbox' };
const DAY = CAMPAIGN_INTENT_TTL_MS;

beforeEach(() => {
  jest.useFakeTimers({ now: 10 * DAY });
  useCampaignIntentStore.setState(useCampaignIntentStore.getInitialState(), true);
});
afterEach(() => jest.useRealTimers());

/** What the app finds when it is started again. */
async function restart() {
  const stored = appStorage.getItem('campaign-intent-storage') ?? '';
  useCampaignIntentStore.setState(useCampaignIntentStore.getInitialState(), true);
  appStorage.setItem('campaign-intent-storage', stored);
  await useCampaignIntentStore.persist.rehydrate();
}

it('keeps a durable destination over a restart, for a day after the link came', async () => {
  store().park(lesson, { durable: true, at: 9 * DAY + 1 });
  await restart();
  expect(store().consume()).toEqual({
    destination: lesson,
    durable: true,
    at: 9 * DAY + 1,
    retried: false,
  });
  expect(store().consume()).toBeNull();

  store().park(lesson, { durable: true, at: 9 * DAY });
  expect(store().consume()).toBeNull();
});

it('forgets one that was held for the gates of the running app only', async () => {
  store().park(lesson);
  await restart();
  expect(store().pending).toBeNull();
});

it('tries again what could not be opened, and marks it as tried', async () => {
  store().park(lesson, { durable: true });
  const intent = store().consume();
  if (!intent) throw new Error('nothing parked');
  store().defer(intent);
  await restart();
  expect(store().consume()).toMatchObject({ destination: lesson, retried: true });

  store().defer(intent);
  store().releaseRetry();
  expect(store()).toMatchObject({ pending: lesson, pendingFromRetry: true, retry: null });
  store().dropRetry();
  expect(store().pending).toBeNull();
});

it('never lets an old link push a newer one aside', () => {
  const old = { destination: lesson, durable: true, at: Date.now(), retried: false };
  store().park(inbox);
  store().defer(old);
  expect(store().retry).toBeNull();
  store().dropRetry();
  expect(store().pending).toEqual(inbox);
});

it.each([
  'null',
  '{"state":{"pending":{"pathname":7},"pendingDurable":true,"pendingAt":1},"version":1}',
  '{"state":{"retry":{"destination":"/inbox","at":0}},"version":1}',
])('starts empty from a damaged record: %s', async (record) => {
  appStorage.setItem('campaign-intent-storage', record);
  await useCampaignIntentStore.persist.rehydrate();
  expect(store()).toMatchObject({ pending: null, retry: null });
});
