import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { ControlIcon, frostedFallback, GlassButton, GlassToolbar, GlassToolbarButton } from '.';

test.each([
  ['light', false, 'dark'],
  ['dark', false, 'light'],
  [undefined, false, 'dark'],
  ['light', true, 'dark'],
  ['dark', true, 'dark'],
])('in the %s theme, over media: %s, the surface is %s', (theme, onMedia, blurTint) => {
  expect(frostedFallback(theme, onMedia)).toEqual({
    blurTint,
    borderColor: blurTint === 'dark' ? 'rgba(255,255,255,0.18)' : 'rgba(0,0,0,0.12)',
  });
});

test('every press of a button counts, however quick', () => {
  const onPress = jest.fn();
  render(
    <GlassButton circular onMedia accessibilityLabel="Kapat" onPress={onPress}>
      <ControlIcon ios="xmark" android="close" color="white" />
    </GlassButton>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Kapat' }));
  fireEvent.press(screen.getByRole('button', { name: 'Kapat' }));
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('a disabled toolbar button is dimmed and does nothing', () => {
  const onPress = jest.fn();
  render(
    <GlassToolbar onMedia>
      <GlassToolbarButton
        disabled
        ios="rotate.left"
        android="rotate_left"
        color="white"
        accessibilityLabel="Sola döndür"
        onPress={onPress}
      />
    </GlassToolbar>,
  );
  const button = screen.getByRole('button', { name: 'Sola döndür', disabled: true });
  fireEvent.press(button);
  expect(onPress).not.toHaveBeenCalled();
  expect(StyleSheet.flatten(button.props.style)).toMatchObject({ opacity: 0.35 });
});
