import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type FakeVideoPlayer, fakePlayers } from '@/platform/videoPlayer/fakeSdk';
import { CurriculumVideoHero } from './curriculumVideoHero';

const player = () => fakePlayers.at(-1) as FakeVideoPlayer;

const hero = (videoUrl: string, resumeAt: number, onRetry: () => Promise<string | undefined>) => (
  <CurriculumVideoHero
    data={{ title: 'Limit', videoUrl, resumeAt, duration: 60, durationLabel: '1:00' }}
    kicker={[]}
    labels={{ resume: '', errorTitle: '', errorDescription: '', retryLabel: 'Retry' }}
    a11yLabels={{ play: 'Play', resumePlay: 'Play', video: '', duration: '' }}
    active
    onProgress={() => {}}
    onEnded={() => {}}
    onRetry={onRetry}
    onPosterLayout={() => {}}
  />
);

test('a failed video is read again before it starts anew, and then keeps its address', async () => {
  let answer = (_?: string) => {};
  const onRetry = () => new Promise<string | undefined>((resolve) => (answer = resolve));
  render(hero('lesson.mp4?signed=1', 10, onRetry));
  fireEvent.press(screen.getByRole('button', { name: 'Play' }));
  act(() => player().setStatus('error'));

  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(player().source).toBeNull();
  await act(async () => answer('lesson.mp4?signed=2'));
  screen.rerender(hero('lesson.mp4?signed=2', 30, onRetry));
  const running = player();
  act(() => running.send('sourceLoad', { duration: 60, availableVideoTracks: [] }));
  expect([running.source, running.currentTime]).toEqual(['lesson.mp4?signed=2', 30]);

  screen.rerender(hero('lesson.mp4?signed=3', 40, onRetry));
  expect(player()).toBe(running);
});
