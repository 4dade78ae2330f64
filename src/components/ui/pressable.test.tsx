import { act, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, StyleSheet } from 'react-native';
import { Pressable, type PressableProps } from './pressable';

/** What a pressable looks like while it is held. */
function lookOf(props: PressableProps) {
  render(<Pressable testOnly_pressed role="button" {...props} />);
  const { opacity, transform, overflow } = StyleSheet.flatten(
    screen.getByRole('button').props.style,
  );
  return { opacity, scale: transform?.[0]?.scale, overflow };
}

test.each<[string, PressableProps, object]>([
  ['ink alone, kept inside the shape', {}, { overflow: 'hidden' }],
  ['ink that may leave the shape', { ripple: { borderless: true } }, {}],
  ['dimmed without ink', { ripple: false }, { opacity: 0.7 }],
  ['smaller', { ripple: false, feedback: 'scale' }, { scale: 0.97 }],
  [
    'smaller and dimmed',
    { ripple: false, feedback: 'scale', pressedOpacity: 0.6 },
    { scale: 0.97, opacity: 0.6 },
  ],
  ['disabled', { disabled: true, disabledOpacity: 0.5, feedback: 'scale' }, { opacity: 0.5 }],
  [
    'as the caller says',
    { ripple: false, style: ({ pressed }) => ({ opacity: pressed ? 0.2 : 1 }) },
    { opacity: 0.2 },
  ],
])('a press shows: %s', (_, props, look) => {
  expect(lookOf(props)).toEqual(look);
});

test('nothing shrinks while the phone reduces motion', async () => {
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  const look = lookOf({ ripple: false, feedback: 'scale' });
  expect(look.scale).toBe(0.97);
  await act(async () => {});
  expect(StyleSheet.flatten(screen.getByRole('button').props.style).transform).toBeUndefined();
});
