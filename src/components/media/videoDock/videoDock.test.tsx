import { act, fireEvent, screen, userEvent } from '@testing-library/react-native';
import { type Href, router, Stack, usePathname } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { TestIDs } from '@/components/ui/testIds';
import { type FakeVideoPlayer, fakePlayers } from '@/platform/videoPlayer/fakeSdk';
import { useVideoDockStore, useVideoSurface, VideoDockHost } from './';

const strings = {
  returnToLesson: 'Returns to the lesson',
  close: 'Close video',
  dockedHere: 'Playing at the bottom',
  returnVideo: 'Brings the video back here',
  dock: 'Minimize video',
  playbackError: "Couldn't play the video",
  retry: 'Try again',
  retryA11y: 'Reload the recording',
};
const Nothing = () => null;
const icons = { close: Nothing, docked: Nothing, dock: Nothing };
const storage = { getItem: () => null, setItem: () => {}, removeItem: () => {} };

function Layout() {
  return (
    <VideoDockHost
      strings={strings}
      icons={icons}
      testIDs={TestIDs.videoDock}
      storage={storage}
      presentationAbove={usePathname() === '/sheet'}
      routeAboveTabs={false}
    >
      <Stack />
    </VideoDockHost>
  );
}

let surface: ReturnType<typeof useVideoSurface>;

function Lesson() {
  surface = useVideoSurface({ id: 'A', url: '/a.mp4', title: 'Parabolas', returnTo: '/lesson' });
  return <>{surface.playerSlot}</>;
}

const routes = { _layout: Layout, index: Nothing, lesson: Lesson, sheet: Nothing };
const { default: nativeMethods } = jest.requireActual<{
  default: { measureInWindow: jest.Mock<void, [(...rect: number[]) => void]> };
}>('@react-native/jest-preset/jest/MockNativeMethods');

const user = userEvent.setup();
const go = (path: string) => act(() => router.push(path as Href));
const player = () => fakePlayers.at(-1) as FakeVideoPlayer;
const button = (name: string) => screen.queryByRole('button', { name });
const press = (name: string) => user.press(screen.getByRole('button', { name }));
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

beforeEach(async () => {
  jest.useFakeTimers();
  nativeMethods.measureInWindow.mockImplementation((answer) => answer(0, 100, 400, 225));
  useVideoDockStore.setState(useVideoDockStore.getInitialState());
  renderRouter(routes, { initialUrl: '/' });
  go('/lesson');
  fireEvent(screen.getByTestId(TestIDs.videoDock.slot), 'layout');
  await act(async () => surface.play());
});

it('plays on at the bottom when its screen is left, and comes back on a press', async () => {
  expect([surface.isInlineHere, surface.playbackStatus]).toEqual([true, 'ready']);
  expect(button('Close video')).toBeNull();
  const first = player();

  go('/');
  expect(surface.isDockedHere).toBe(true);
  await press('Parabolas');
  await pass(1000);
  expect([surface.isInlineHere, player() === first, first.playing]).toEqual([true, true, true]);
  expect(button('Close video')).toBeNull();
});

it('ends a paused video whose screen is left', async () => {
  act(() => player().pause());
  go('/');
  expect([surface.ownsActiveVideo, player().isReleased]).toEqual([false, true]);
});

it('hides under a presented screen, and keeps the position when it is closed', async () => {
  await press('Minimize video');
  expect(button('Playing at the bottom')).not.toBeNull();
  go('/sheet');
  expect(button('Close video')).toBeNull();
  act(() => router.back());
  player().currentTime = 42;
  await press('Close video');
  await pass(300);
  expect(useVideoDockStore.getState()).toMatchObject({ mode: 'hidden', positions: { A: 42 } });
});

it('offers to load a failed video again', async () => {
  await press('Minimize video');
  act(() => player().setStatus('error'));
  expect(screen.getByText("Couldn't play the video")).toBeOnTheScreen();
  await press('Reload the recording');
  expect(surface.playbackStatus).toBe('ready');
  expect(screen.queryByText("Couldn't play the video")).toBeNull();
});
