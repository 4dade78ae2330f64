import { fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet, Text } from 'react-native';
import { Flow } from './flow';
import { flowContentPaddingStyle } from './parts/motion';

const mockBack = jest.fn();
jest.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0 }),
}));
jest.mock('expo-router', () => ({ useRouter: () => ({ back: mockBack }) }));

test.each([
  ['the given handler', jest.fn()],
  ['the router', undefined],
])('the back button asks %s and nobody else', (_, onBack) => {
  mockBack.mockClear();
  render(
    <Flow onBack={onBack}>
      <Flow.BackButton />
    </Flow>,
  );
  fireEvent.press(screen.getByTestId('flow.backButton'));
  expect([onBack?.mock.calls.length ?? 0, mockBack.mock.calls.length]).toEqual(
    onBack ? [1, 0] : [0, 1],
  );
});

test.each([
  [599, 599],
  [600, 420],
  [1024, 420],
])('in a window %d wide the column is at most %d', (width, maxWidth) => {
  Dimensions.set({ window: { width, height: 800, scale: 2, fontScale: 1 } });
  render(
    <Flow>
      <Flow.Container>
        <Text>Adım</Text>
      </Flow.Container>
    </Flow>,
  );
  expect(StyleSheet.flatten(screen.getByText('Adım').parent?.parent?.props.style)).toMatchObject({
    maxWidth,
  });
});

test('a container needs its flow', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => render(<Flow.Container />)).toThrow('Flow sub-components must be used within Flow');
});

test('the content stays above the keyboard or the safe area, whichever is higher', () => {
  expect([0, 20, 300].map((height) => flowContentPaddingStyle(34, height).paddingBottom)).toEqual([
    34, 34, 300,
  ]);
});
