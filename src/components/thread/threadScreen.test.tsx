import { fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactNode, use } from 'react';
import { Text, View } from 'react-native';
import { ComposerFloatContext, slotSurfaceExcess, useClaimComposerOverlap } from './composerFloat';
import { ThreadScreen } from './threadScreen';

function MessageList() {
  return <Text testID="overlap">{useClaimComposerOverlap().overlap}</Text>;
}

function SlotSurface() {
  const { setSurfaceHeight } = use(ComposerFloatContext);
  return <View testID="surface" onLayout={() => setSurfaceHeight(230)} />;
}

const frame = (content: ReactNode) => (
  <ThreadScreen floatingComposer>
    <ThreadScreen.Body>
      <View testID="content">{content}</View>
    </ThreadScreen.Body>
    <ThreadScreen.Surface>
      <SlotSurface />
    </ThreadScreen.Surface>
  </ThreadScreen>
);

it('keeps a screen clear of what floats over it, and leaves that to a message list', () => {
  const view = render(frame(null));
  const room = () => screen.getByTestId('content').parent?.parent?.props.style?.paddingBottom;
  fireEvent(screen.getByTestId('surface'), 'layout');
  expect(room()).toBe(230);
  view.rerender(frame(<MessageList />));
  expect(room()).toBe(0);
  view.rerender(frame(null));
  expect(room()).toBe(230);
});

test.each([
  [120, 146, 0],
  [200, 146, 54],
  [200, -34, 200],
])('a surface of %i over a composer of %i rises by %i', (surface, composer, excess) => {
  expect(slotSurfaceExcess(surface, composer)).toBe(excess);
});

it('says where its parts belong', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => render(<ThreadScreen.Body />)).toThrow('must be rendered inside <ThreadScreen>');
});
