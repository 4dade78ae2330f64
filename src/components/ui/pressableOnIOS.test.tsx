import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Pressable, type PressableProps } from './pressable';

jest.mock('@/platform/platformFacts', () => ({ isIOS: true }));

test.each<[string, PressableProps, object]>([
  ['by itself', {}, { opacity: 0.7 }],
  ['on a row', { feedback: 'highlight' }, { opacity: 0.7 }],
  ['on a button', { feedback: 'scale' }, { scale: 0.97 }],
  ['where there would be no ink', { feedback: 'highlight', ripple: false }, {}],
])('a press shows without ink: %s', (_, props, look) => {
  render(<Pressable testOnly_pressed role="button" {...props} />);
  const { opacity, transform } = StyleSheet.flatten(screen.getByRole('button').props.style);
  expect({ opacity, scale: transform?.[0]?.scale }).toEqual(look);
});
