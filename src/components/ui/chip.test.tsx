import { fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { Checkbox } from './checkbox';
import { Chip } from './chip';
import { Text } from './variantText';

test('a chip asks for the opposite of what it shows', () => {
  const onSelectedChange = jest.fn();
  render(
    <Chip selected onSelectedChange={onSelectedChange}>
      <Text>10:30</Text>
    </Chip>,
  );
  fireEvent.press(screen.getByRole('button', { name: '10:30', selected: true }));
  expect(onSelectedChange).toHaveBeenCalledWith(false);
});

test('one choice among several is a checked radio, not a selected button', () => {
  render(
    <Chip selected role="radio" aria-checked>
      <Text>B</Text>
    </Chip>,
  );
  const { accessibilityState } = screen.getByRole('radio', { checked: true }).props;
  expect(accessibilityState.selected).toBeUndefined();
});

test('disabled chips and boxes stay as they are', () => {
  const change = jest.fn();
  render(
    <View>
      <Chip disabled onPress={change} onSelectedChange={change} />
      <Checkbox disabled checked={false} onCheckedChange={change} />
    </View>,
  );
  fireEvent.press(screen.getByRole('button', { disabled: true }));
  fireEvent.press(screen.getByRole('checkbox', { disabled: true, checked: false }));
  expect(change).not.toHaveBeenCalled();
});
