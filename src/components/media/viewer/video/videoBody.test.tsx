import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet } from 'react-native';
import { type FakeVideoPlayer, fakePlayers } from '@/platform/videoPlayer/fakeSdk';
import { VideoBody, type VideoBodyProps } from './videoBody';

const stage = (props: Partial<VideoBodyProps> = {}) => (
  <VideoBody
    open
    url="clip.mp4"
    alt="Çözüm"
    labels={{ errorTitle: 'Video yüklenemedi', errorDescription: '', retryLabel: 'Tekrar dene' }}
    {...props}
  />
);
const player = () => fakePlayers.at(-1) as FakeVideoPlayer;
const setStatus = (status: FakeVideoPlayer['status']) => act(() => player().setStatus(status));
const load = (width: number, height: number) =>
  act(() =>
    player().send('sourceLoad', {
      duration: 60,
      availableVideoTracks: [{ size: { width, height } }],
    }),
  );
const turnTo = (phase: 'background' | 'foreground') =>
  act(() => void DeviceEventEmitter.emit('vyoAppLifecycle', phase));
const layOut = () =>
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 400, height: 800 } } });

test('the poster shows until the video is ready, which then fills the width', () => {
  render(stage({ posterUrl: 'poster.png' }));
  layOut();
  expect(screen.getAllByLabelText('Çözüm')).toHaveLength(1);

  load(1920, 1080);
  expect(screen.getAllByLabelText('Çözüm')).toHaveLength(2);
  setStatus('readyToPlay');
  expect(StyleSheet.flatten(screen.getByLabelText('Çözüm').props.style)).toEqual({
    width: 400,
    height: 225,
  });
});

test('a failed video is retried under another address until there is another video', () => {
  render(stage());
  const retry = () => {
    setStatus('error');
    fireEvent.press(screen.getByRole('button', { name: 'Tekrar dene' }));
  };
  retry();
  expect([player().source, player().playing]).toEqual(['clip.mp4?retry=1', true]);
  retry();
  expect(player().source).toBe('clip.mp4?retry=2');

  setStatus('error');
  screen.rerender(stage({ url: 'other.mp4' }));
  expect(player().source).toBe('other.mp4');
  expect(screen.queryByText('Video yüklenemedi')).toBeNull();
});

test('a closed stage is silent and holds no video', () => {
  render(stage());
  const opened = player();
  expect(opened.playing).toBe(true);
  screen.rerender(stage({ open: false }));
  expect([opened.playing, player().source, player().playing]).toEqual([false, null, false]);
});

test.each([
  [30, 30],
  [59.8, 0],
])(
  'left at second %p, the video waits at second %p after a visit to the background',
  (at, then) => {
    render(stage());
    player().duration = 60;
    player().currentTime = at;
    turnTo('background');
    expect(player().playing).toBe(false);
    turnTo('foreground');
    expect([player().playing, player().currentTime]).toEqual([false, then]);
  },
);

test('a video that shows is left to its view, since the full screen counts as background', () => {
  render(stage());
  layOut();
  load(1920, 1080);
  turnTo('background');
  expect(player().playing).toBe(true);
  expect(player().staysActiveInBackground).toBe(false);
});
