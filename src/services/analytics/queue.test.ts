import { networkStatus } from '@/utils/networkStatus';
import { appStorage } from '@/utils/storage';
import type { IngestEvent } from './event';
import {
  clearAnalyticsQueue,
  enqueueAnalyticsEvent,
  flushAnalyticsQueue,
  getAnalyticsQueueDepth,
  getAnalyticsQueueSnapshot,
} from './queue';
import { reportTrack } from './report';
import { sendEvent } from './sendEvent';

jest.mock('./ingestConfig', () => ({
  readIngestConfig: () => ({ url: 'https://ingest.test/api/ingest', writeKey: 'a-b-c-1' }),
}));

const DAY = 24 * 60 * 60 * 1000;

const server = jest.fn<Promise<Response>, [string, { body: string; signal: AbortSignal }]>();
const answer = (status: number, body = '{"success":true}') => new Response(body, { status });
const sentNames = () => server.mock.calls.map(([, request]) => JSON.parse(request.body).event);

beforeEach(async () => {
  globalThis.fetch = server as unknown as typeof fetch;
  clearAnalyticsQueue();
  networkStatus.setForcedOffline(false);
  await flushAnalyticsQueue();
  server.mockReset().mockImplementation(async () => answer(200));
});

afterEach(() => jest.useRealTimers());

it('keeps what happens offline and sends it in order when the network returns', async () => {
  networkStatus.setForcedOffline(true);
  reportTrack('First');
  reportTrack('Second');
  await flushAnalyticsQueue();
  expect(server).not.toHaveBeenCalled();

  networkStatus.setForcedOffline(false);
  await flushAnalyticsQueue();
  expect(sentNames()).toEqual(['First', 'Second']);
  expect(getAnalyticsQueueDepth()).toBe(0);
});

it('drops what the server refuses and stops at what it may take later', async () => {
  networkStatus.setForcedOffline(true);
  for (const name of ['Refused', 'Unlucky', 'Next']) reportTrack(name);
  await flushAnalyticsQueue();
  networkStatus.setForcedOffline(false);
  server.mockImplementationOnce(async () => answer(400));
  server.mockImplementationOnce(async () => answer(503));
  await flushAnalyticsQueue();

  const { depth, activity } = getAnalyticsQueueSnapshot();
  expect(depth).toBe(2);
  expect(activity.slice(0, 2)).toMatchObject([
    { label: 'Unlucky', result: 'retry', detail: 'HTTP 503' },
    { label: 'Refused', result: 'drop', detail: 'HTTP 400' },
  ]);

  await flushAnalyticsQueue();
  expect(sentNames()).toEqual(['Refused', 'Unlucky', 'Unlucky', 'Next']);
});

it('keeps events that are queued while another one is being sent', async () => {
  server.mockImplementationOnce(async () => {
    reportTrack('Meanwhile');
    return answer(200);
  });
  reportTrack('First');
  await flushAnalyticsQueue();
  expect(sentNames()).toEqual(['First', 'Meanwhile']);
});

it('holds the newest 200 events of the last seven days', async () => {
  networkStatus.setForcedOffline(true);
  const now = jest.spyOn(Date, 'now').mockReturnValue(0);
  reportTrack('Old');
  now.mockReturnValue(7 * DAY - 1);
  reportTrack('Recent');
  expect(getAnalyticsQueueSnapshot()).toMatchObject({ depth: 2, oldestQueuedAt: 0 });
  now.mockReturnValue(7 * DAY);
  for (let number = 1; number <= 199; number += 1) reportTrack(`Event ${number}`);
  expect(getAnalyticsQueueSnapshot()).toMatchObject({ depth: 200, oldestQueuedAt: 7 * DAY - 1 });
  reportTrack('Event 200');
  expect(getAnalyticsQueueSnapshot()).toMatchObject({ depth: 200, oldestQueuedAt: 7 * DAY });
  now.mockRestore();
});

it('ends a drain after 200 sends, also when events keep arriving', async () => {
  const event = { type: 'track', event: 'Again' };
  let number = 0;
  const enqueue = () => {
    number += 1;
    enqueueAnalyticsEvent({ ...event, messageId: `${number}` } as IngestEvent);
  };
  server.mockImplementation(async () => {
    enqueue();
    return answer(200);
  });
  enqueue();
  await flushAnalyticsQueue();
  expect(server).toHaveBeenCalledTimes(200);
  expect(getAnalyticsQueueDepth()).toBe(1);
});

it('reads an unusable stored queue as an empty one', () => {
  const usable = { event: { type: 'track', event: 'Kept', messageId: 'm' }, queuedAt: 1 };
  for (const [stored, depth] of [
    ['no json', 0],
    ['{"event":1}', 0],
    [JSON.stringify([null, {}, { event: {} }, usable]), 1],
  ] as const) {
    appStorage.setItem('vyo-analytics-queue', stored);
    expect(getAnalyticsQueueDepth()).toBe(depth);
  }
});

describe('one request', () => {
  const event = { type: 'track', event: 'Any', messageId: 'm' } as IngestEvent;

  it.each([
    [answer(200, 'no json'), { result: 'ok', status: 200 }],
    [answer(200, '{"success":false,"errors":["a","b"]}'), { result: 'drop', detail: 'a; b' }],
    [answer(200, '{"success":false}'), { result: 'drop', detail: 'rejected with no reason given' }],
    [answer(408), { result: 'retry', detail: 'HTTP 408' }],
    [answer(429), { result: 'retry', detail: 'HTTP 429' }],
    [answer(500), { result: 'retry', detail: 'HTTP 500' }],
    [answer(404), { result: 'drop', detail: 'HTTP 404' }],
  ])('is judged by its answer (%#)', async (response, expected) => {
    server.mockResolvedValueOnce(response);
    expect(await sendEvent(event)).toMatchObject(expected);
  });

  it('is given up after ten seconds', async () => {
    jest.useFakeTimers();
    server.mockImplementationOnce(
      (_url, { signal }) =>
        new Promise((_resolve, reject) => {
          signal.addEventListener('abort', () => reject(new Error('Aborted')));
        }),
    );
    const sending = sendEvent(event);
    jest.advanceTimersByTime(10_000);
    expect(await sending).toEqual({ result: 'retry', detail: 'timeout after 10000ms' });
  });
});
