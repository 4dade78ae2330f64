import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ImageProps } from 'expo-image';
import { TestIDs } from '@/components/ui/testIds';
import { announce } from '@/platform/screenReader';
import { tutorAnswer } from '../message.fixture';
import { pageAt } from './carouselBody';
import { WidgetCard } from './widgetCard';

const mockPictures: ImageProps[] = [];
jest.mock('expo-image', () => ({
  Image: (props: ImageProps) => {
    mockPictures.push(props);
    return null;
  },
}));
jest.mock('@/platform/screenReader', () => ({ announce: jest.fn() }));

const { widget } = TestIDs.chat.nativeTimeline;
const URL = 'https://cdn.example/cozum.png?sig=1';
const CACHE_KEY = 'https://cdn.example/cozum.png';

const solution = (...image_urls: string[]) =>
  tutorAnswer({ state: 'answered', data: { image_urls, title: 'Olasılık' } });
const lastPicture = () => {
  const picture = mockPictures.at(-1);
  if (!picture) throw new Error('No picture was drawn');
  return picture;
};
const fail = () => act(() => lastPicture().onError?.({ error: '404' }));

test('a picture that failed is asked for past the cache, as often as the student likes', () => {
  render(<WidgetCard widget={solution(URL)} />);
  expect(lastPicture().source).toEqual({ uri: URL, cacheKey: CACHE_KEY });
  fail();
  fireEvent.press(screen.getByTestId(widget.mediaError.retry));
  expect(lastPicture().source).toEqual({ uri: `${URL}&retry=1` });
  fail();
  expect(screen.getByTestId(widget.mediaError.root)).toBeTruthy();
  const spoken = jest.mocked(announce).mock.calls.map(([text]) => text);
  const failure = expect.stringMatching(/^Couldn't load the image\. /);
  expect(spoken).toEqual(['Olasılık', failure, failure]);
});

test('of several pictures each can be opened, also when two are the same', () => {
  const onImagePress = jest.fn();
  render(<WidgetCard widget={solution(URL, URL)} onImagePress={onImagePress} />);
  fireEvent.press(
    screen.getByLabelText('View full image, Expert solution, Image 2 of 2', { exact: true }),
  );
  expect(onImagePress).toHaveBeenCalledWith(URL);
});

test.each([
  [0, 1],
  [449, 2],
  [450, 3],
  [9000, 3],
  [-20, 1],
])('%d px into three pages of 300 px lies page %d', (offset, page) => {
  expect(pageAt(offset, 300, 3)).toBe(page);
});
