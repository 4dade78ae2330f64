import { fireEvent, render, screen } from '@testing-library/react-native';
import { PathSegmentedControl } from './index';

test('every press is reported, text first, and the caller decides what is selected', () => {
  const calls: unknown[] = [];
  render(
    <PathSegmentedControl
      values={['Tümü', 'Yaklaşan', 'Geçmiş']}
      selectedIndex={1}
      onValueChange={(value) => calls.push(value)}
      onChange={({ nativeEvent }) => calls.push(nativeEvent)}
    />,
  );
  fireEvent.press(screen.getByRole('radio', { name: 'Tümü' }));
  expect(calls).toEqual(['Tümü', { selectedSegmentIndex: 0, value: 'Tümü' }]);
  expect(screen.getByRole('radio', { name: 'Yaklaşan' })).toBeChecked();
});
