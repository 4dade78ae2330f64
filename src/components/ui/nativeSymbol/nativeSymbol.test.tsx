import { act, render, screen, waitFor } from '@testing-library/react-native';
import { loadAsync } from 'expo-font';
import { platformIcon } from '../platformIcon';
import { NativeSymbol, resolveSymbolSize } from './index';

let mockFontArrives = () => {};
jest.mock('expo-font', () => ({
  isLoaded: () => false,
  unloadAsync: async () => {},
  loadAsync: jest.fn(
    () =>
      new Promise<void>((resolve) => {
        mockFontArrives = resolve;
      }),
  ),
}));

test.each([
  [undefined, 24],
  [' ', 24],
  ['18', 18],
  ['büyük', 24],
  [-4, 24],
  [0, 0],
])('a symbol of size %j is %d points wide', (size, points) => {
  expect(resolveSymbolSize(size)).toBe(points);
});

test('a symbol keeps its place until the font is there, which may get lost on its way', async () => {
  jest.mocked(loadAsync).mockRejectedValueOnce(new Error('offline'));
  render(
    <>
      <NativeSymbol android="search" accessibilityLabel="Ara" />
      <NativeSymbol android="close" />
    </>,
  );
  const glyphs = () => screen.queryAllByText(/./, { includeHiddenElements: true });
  await waitFor(() => expect(loadAsync).toHaveBeenCalledTimes(2), { timeout: 3000 });
  expect(screen.getByRole('img', { name: 'Ara' })).toBeOnTheScreen();
  expect(glyphs()).toHaveLength(0);

  await act(async () => mockFontArrives());
  expect(glyphs()).toHaveLength(2);
  expect(loadAsync).toHaveBeenCalledTimes(2);
});

test.each([
  ['#fff', 'star.fill'],
  ['currentColor', 'star.fill'],
  ['#ffffff80', 'star.fill'],
  [undefined, 'star'],
  [' None ', 'star'],
  ['transparent', 'star'],
  ['#fff0', 'star'],
  ['#ffffff00', 'star'],
  ['rgba(0, 0, 0, 0.0)', 'star'],
])('filled with %j, an icon is drawn as %s on iOS', (fill, ios) => {
  const Star = platformIcon('star', 'star', 'star.fill');
  render(<Star fill={fill} testID="star" />);
  expect(screen.UNSAFE_getByType(NativeSymbol).props.ios).toBe(ios);
});
