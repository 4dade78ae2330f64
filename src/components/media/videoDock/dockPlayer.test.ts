import { bumpSessionEpoch } from '@/api/sessionEpoch';
import { playAlone } from '@/components/media/playAlone';
import { type DockVideo, useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { FakeVideoPlayer, fakePlayers } from '@/platform/videoPlayer/fakeSdk';
import { createDockPlayer, type DockPlayer } from './dockPlayer';
import { playbackState } from './playbackState';

const lesson = (id: string): DockVideo => ({ id, url: `/${id}.mp4`, title: id, returnTo: '/' });

let dock: DockPlayer;
let player: FakeVideoPlayer;

/** What the dock's overlay does after every change of the store. */
async function follow() {
  const { activeVideo, retryNonce } = useVideoDockStore.getState();
  dock.show(activeVideo, retryNonce);
  await Promise.resolve();
}
async function play(video: DockVideo) {
  useVideoDockStore.getState().play(video);
  await follow();
}
async function retry() {
  useVideoDockStore.getState().requestRetry();
  await follow();
}
const status = () => useVideoDockStore.getState().playbackStatus;
const positions = () => useVideoDockStore.getState().positions;

beforeEach(() => {
  useVideoDockStore.setState(useVideoDockStore.getInitialState());
  dock = createDockPlayer();
  player = fakePlayers.at(-1) as FakeVideoPlayer;
});

it('saves where a video was left and goes on there the next time', async () => {
  await play(lesson('A'));
  expect([player.source, player.playing, status()]).toEqual(['/A.mp4', true, 'ready']);
  player.currentTime = 95.4;
  await play(lesson('B'));
  expect(positions()).toEqual({ A: 95 });
  expect([player.source, player.currentTime]).toEqual(['/B.mp4', 0]);

  await play(lesson('A'));
  expect(player.currentTime).toBe(95);
  player.currentTime = 120;
  dock.release();
  expect(positions()).toEqual({ A: 120 });
  expect([player.isReleased, playbackState.isPlaying]).toEqual([true, false]);
});

it('saves how far a video was when its student signed out', async () => {
  await play(lesson('A'));
  player.currentTime = 95;
  bumpSessionEpoch();
  useVideoDockStore.getState().close();
  dock.release();
  expect(positions()).toEqual({ A: 95 });
});

it.each(['before', 'after'])(
  'starts a video anew that was watched to its end, its length known %s the start',
  async (moment) => {
    const know = () => {
      player.duration = 60.2;
      player.send('sourceLoad', { duration: 60.2, availableVideoTracks: [] });
    };
    player.load = async () => {
      if (moment === 'before') know();
    };
    await play({ ...lesson('A'), startAt: 60 });
    if (moment === 'after') {
      expect(player.currentTime).toBe(60);
      know();
    }
    expect([player.currentTime, player.playing]).toEqual([0, true]);
  },
);

it('goes on where a failed video broke off, however often it takes', async () => {
  await play({ ...lesson('A'), startAt: 10 });
  player.currentTime = 2400;
  player.setStatus('error');
  expect([status(), playbackState.isPlaying]).toEqual(['failed', false]);
  player.setStatus('readyToPlay');
  expect(status()).toBe('failed');

  player.load = () => Promise.reject(new Error('offline'));
  await retry();
  await Promise.resolve();
  expect([status(), positions()]).toEqual(['failed', { A: 2400 }]);

  player.load = async () => {};
  await retry();
  expect([status(), player.currentTime, player.playing]).toEqual(['ready', 2400, true]);
});

it('keeps the place when play is pressed again before the video has come', async () => {
  let arrive = () => {};
  player.load = () =>
    new Promise((resolve) => {
      arrive = resolve;
    });
  useVideoDockStore.getState().savePosition('A', 300);
  await play(lesson('A'));
  await play(lesson('A'));
  expect(player.playing).toBe(false);
  arrive();
  await Promise.resolve();
  expect([player.currentTime, player.playing]).toEqual([300, true]);
});

it('drops a video that arrives after another was chosen', async () => {
  const arrivals: (() => void)[] = [];
  player.load = () => new Promise((resolve) => arrivals.push(resolve));
  await play({ ...lesson('A'), startAt: 50 });
  await play(lesson('B'));
  arrivals[0]?.();
  await Promise.resolve();
  expect([player.playing, status()]).toEqual([false, 'loading']);
  arrivals[1]?.();
  await Promise.resolve();
  expect([player.playing, player.currentTime, status()]).toEqual([true, 0, 'ready']);
});

it('goes on where it was when the screens around it are built anew', async () => {
  await play({ ...lesson('A'), startAt: 10 });
  player.currentTime = 95;
  dock.release();
  dock = createDockPlayer();
  player = fakePlayers.at(-1) as FakeVideoPlayer;
  await follow();
  expect([player.source, player.currentTime, player.playing]).toEqual(['/A.mp4', 95, true]);

  dock.release();
  dock = createDockPlayer();
  player = fakePlayers.at(-1) as FakeVideoPlayer;
  await play({ ...lesson('A'), startAt: 0 });
  expect(player.currentTime).toBe(0);
});

it('falls silent when another video starts, not for a muted one', async () => {
  await play(lesson('A'));
  const other = new FakeVideoPlayer('/solution.mp4');
  const stop = playAlone(other);
  other.muted = true;
  other.play();
  expect(player.playing).toBe(true);
  other.pause();
  other.muted = false;
  other.play();
  expect([player.playing, playbackState.isPlaying]).toEqual([false, false]);
  player.play();
  expect(other.playing).toBe(false);
  stop();
});
