import { render, screen } from '@testing-library/react-native';
import { Dimensions, PixelRatio, StyleSheet } from 'react-native';
import { Text, type TextProps } from './brandText';
import { rf } from './fontScale';

test.each([
  [16, 1, 16],
  [16, 0.85, 14],
  [16, 1.3, 21],
  [16, 3, 32],
  [18, 1.25, 23],
])('%d points at a font scale of %d become %d', (size, fontScale, expected) => {
  expect(rf(size, fontScale)).toBe(expected);
});

function styleOf(props: Partial<TextProps>, { fontScale = 1, pixelRatio = 3 } = {}) {
  Dimensions.set({ window: { width: 390, height: 844, scale: pixelRatio, fontScale } });
  jest.spyOn(PixelRatio, 'get').mockReturnValue(pixelRatio);
  render(<Text {...props}>Merhaba</Text>);
  const { fontSize, paddingLeft, paddingRight } = StyleSheet.flatten(
    screen.getByText('Merhaba').props.style,
  );
  return { fontSize, paddingLeft, paddingRight };
}

test('the text follows the font scale up to the cap, the smallest size does not', () => {
  expect(styleOf({}, { fontScale: 3 })).toMatchObject({ fontSize: 32 });
  expect(styleOf({ size: 'text-xs' }, { fontScale: 3 })).toMatchObject({ fontSize: 12 });
  expect(styleOf({ style: { fontSize: 15 } }, { fontScale: 3 })).toMatchObject({ fontSize: 15 });
});

test.each<[string, Partial<TextProps>, number, number]>([
  ['on the right', {}, 0, 12],
  ['more for a heavy weight', { variant: 'bold' }, 0, 18],
  ['more for a heavy face', { className: 'font-sans-bold' }, 0, 18],
  ['more for large text', { size: 'display-md' }, 0, 12.96],
  ['on both sides when centred', { className: 'mt-2 text-center' }, 12, 12],
  [
    'on the left when right-aligned',
    { style: [{ textAlign: 'center' }, { textAlign: 'right' }] },
    12,
    0,
  ],
  ['nowhere when switched off', { androidPaddingCompensation: false }, 0, 0],
])('leaves room for the last letter: %s', (_, props, left, right) => {
  const { paddingLeft, paddingRight } = styleOf(props);
  expect(paddingLeft).toBeCloseTo(left);
  expect(paddingRight).toBeCloseTo(right);
});
