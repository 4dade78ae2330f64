import { emptyRegistered } from '@/api/session/sessionEnd';
import { createVideoDockStore, type DockVideo, useVideoDockStore } from './videoDockStore';

const video: DockVideo = { id: 'A', url: 'https://example.org/a', title: 'A', returnTo: '/a' };
const rect = { x: 0, y: 100, width: 300, height: 170 };

function open(texts = new Map<string, string>()) {
  const writes: string[] = [];
  const store = createVideoDockStore({
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => {
      texts.set(key, text);
      writes.push(text);
    },
    removeItem: (key) => texts.delete(key),
  });
  return { texts, writes, store, dock: store.getState() };
}

it('plays in its own screen while that has a slot, else in the dock', () => {
  const { store, dock } = open();
  dock.play(video);
  expect(store.getState()).toMatchObject({ mode: 'docked', playbackStatus: 'loading' });
  dock.setPlaybackStatus('ready');
  dock.registerSlot('A', rect, null, true, 7);
  expect(store.getState().mode).toBe('docked');
  dock.play(video);
  expect(store.getState()).toMatchObject({ mode: 'inline', playbackStatus: 'ready' });

  dock.dock(5);
  dock.leaveOwnerScreen('A', { isPlaying: false }, 5);
  dock.releaseSlot('A', 5);
  expect(store.getState().mode).toBe('inline');
  dock.releaseSlot('A', 7);
  expect(store.getState()).toMatchObject({ mode: 'docked', slotOwnerId: null, inlineRect: rect });

  dock.leaveOwnerScreen('A', { isPlaying: false });
  expect(store.getState()).toMatchObject({ mode: 'hidden', activeVideo: null });
});

it('moves back into its screen only when that was asked for', () => {
  const { store, dock } = open();
  dock.play(video);
  dock.registerSlot('A', rect);
  dock.requestExpand();
  dock.registerSlot('A', rect, null, false);
  expect(store.getState()).toMatchObject({ mode: 'docked', expandPending: true });
  dock.registerSlot('A', rect);
  expect(store.getState()).toMatchObject({ mode: 'inline', expandPending: false });
});

it('tells nobody of a slot that was measured again at the same place', () => {
  const { store, dock } = open();
  dock.registerSlot('A', rect);
  const listener = jest.fn();
  store.subscribe(listener);
  dock.registerSlot('A', { ...rect, y: 100.4 });
  expect(listener).not.toHaveBeenCalled();
  dock.registerSlot('A', { ...rect, y: 100.6 });
  expect(listener).toHaveBeenCalledTimes(1);
});

it('stays failed until another try', () => {
  const { store, dock } = open();
  dock.play(video);
  dock.setPlaybackStatus('failed');
  dock.setPlaybackStatus('ready');
  expect(store.getState().playbackStatus).toBe('failed');
  dock.requestRetry();
  expect(store.getState()).toMatchObject({ playbackStatus: 'loading', retryNonce: 1 });
});

it('resumes where a video was left, also after a restart', () => {
  const { texts, writes, dock } = open();
  for (const seconds of [12.9, 0, -1, Number.NaN]) dock.savePosition('A', seconds);
  for (let index = 0; index < 50; index++) dock.savePosition(`video-${index}`, 1);
  dock.savePosition('video-0', 2);
  const written = writes.length;
  dock.play(video);
  expect(writes).toHaveLength(written);

  const restarted = open(texts);
  const { positions } = restarted.store.getState();
  expect(Object.keys(positions)).toHaveLength(50);
  expect(positions).toMatchObject({ 'video-0': 2 });
  expect(positions).not.toHaveProperty('A');

  restarted.dock.savePosition('A', 12.9);
  restarted.dock.play(video);
  expect(restarted.store.getState().activeVideo?.startAt).toBe(12);
  restarted.dock.play({ ...video, startAt: 0 });
  expect(restarted.store.getState().activeVideo?.startAt).toBe(0);
});

it('ends with the session, but for where videos were left', () => {
  const { play, savePosition } = useVideoDockStore.getState();
  play(video);
  savePosition('A', 12);
  emptyRegistered();
  expect(useVideoDockStore.getState()).toMatchObject({
    mode: 'hidden',
    activeVideo: null,
    positions: { A: 12 },
  });
});

it('ignores a damaged record', () => {
  const { store } = open(new Map([['video-dock-storage', '{"state":{"positions":{"A":"x"}}}']]));
  expect(store.getState().positions).toEqual({});
});
