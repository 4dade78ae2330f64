import { createProgressSync } from './progressSync';

const reread = jest.fn();
const send = jest.fn(async (progress: number) => ({ progress }));
const start = () => createProgressSync(() => ({ send, reread }));
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const sent = () => send.mock.calls.map(([percent]) => percent);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('only more than the server has is sent, and the end always', async () => {
  const sync = start();
  sync.onProgress(1, 0);
  send.mockResolvedValueOnce({ progress: 60 });
  sync.onProgress(1, 3);
  await wait(0);
  sync.onProgress(40, 100);
  sync.onProgress(61, 100);
  sync.onEnded(100);
  await wait(0);
  sync.onEnded(100);
  expect(sent()).toEqual([expect.closeTo(33.33), 61, 100, 100]);
});

test('what could not be sent goes with the next report', async () => {
  const sync = start();
  send.mockRejectedValueOnce(new Error('offline'));
  sync.onProgress(10, 100);
  await wait(0);
  sync.onProgress(10, 100);
  expect(sent()).toEqual([10, 10]);
});

test('lists are read again once the last report has arrived', async () => {
  const sync = start();
  let arrive = (_: { progress: number }) => {};
  send.mockReturnValueOnce(
    new Promise((resolve) => {
      arrive = resolve;
    }),
  );
  sync.onProgress(75, 100);
  sync.leave();
  await wait(2000);
  expect(reread).not.toHaveBeenCalled();
  arrive({ progress: 75 });
  await wait(0);
  expect(reread).toHaveBeenCalled();
});

test('who comes back at once has not left', async () => {
  const sync = start();
  sync.leave();
  await wait(400);
  sync.stay();
  await wait(1000);
  expect(reread).not.toHaveBeenCalled();
});

test('leaving the app saves what was watched, if anything was', async () => {
  const sync = start();
  sync.leaveApp();
  await wait(1000);
  expect(reread).not.toHaveBeenCalled();

  send.mockRejectedValueOnce(new Error('offline'));
  sync.onProgress(30, 100);
  await wait(0);
  sync.leaveApp();
  await wait(500);
  expect(sent()).toEqual([30, 30]);
  expect(reread).toHaveBeenCalled();
});
