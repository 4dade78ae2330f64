import { act, renderHook } from '@testing-library/react-native';
import type { FakeVideoPlayer } from '@/platform/videoPlayer/fakeSdk';
import { useVideoFacade, type VideoFacadeOptions } from './useVideoFacade';

const setup = jest.fn();

function start(options: VideoFacadeOptions = {}) {
  setup.mockClear();
  const { result, rerender } = renderHook<ReturnType<typeof useVideoFacade>, VideoFacadeOptions>(
    useVideoFacade,
    { initialProps: { source: 'lesson.mp4', setup, ...options } },
  );
  return {
    rerender,
    facade: () => result.current,
    player: () => result.current.player as FakeVideoPlayer,
  };
}

test('nothing is loaded before play, and nothing is kept after stop', () => {
  const { facade, player } = start();
  expect([player().source, setup.mock.calls.length]).toEqual([null, 0]);
  act(facade().play);
  const loaded = player();
  expect(loaded.source).toBe('lesson.mp4');
  expect(setup.mock.calls).toEqual([[loaded]]);
  act(facade().stop);
  expect([loaded.isReleased, player().source]).toEqual([true, null]);
});

test('a failed video is given up until it is retried', () => {
  const { facade, player } = start();
  act(facade().play);
  const broken = player();
  act(() => broken.setStatus('error'));
  expect(facade()).toMatchObject({ playing: true, failed: true, attempt: 0 });
  expect([broken.isReleased, player().source]).toEqual([true, null]);
  act(facade().play);
  expect(facade().failed).toBe(true);

  act(facade().retry);
  expect(facade()).toMatchObject({ playing: true, failed: false, attempt: 1 });
  expect(player().source).toBe('lesson.mp4');
  expect(setup).toHaveBeenCalledTimes(2);
});

test('a failure before anybody listens counts as well', () => {
  const { facade } = start({
    setup: (player) => {
      (player as FakeVideoPlayer).status = 'error';
    },
  });
  act(facade().play);
  expect(facade().failed).toBe(true);
});

test('while disabled the video is let go; afterwards it starts anew', () => {
  const { facade, player, rerender } = start();
  act(facade().play);
  const first = player();
  rerender({ source: 'lesson.mp4', setup, enabled: false });
  expect([first.isReleased, player().source]).toEqual([true, null]);
  rerender({ source: 'lesson.mp4', setup });
  expect([player().source, facade().playing]).toEqual(['lesson.mp4', true]);
});
