import { fireEvent, render, screen } from '@testing-library/react-native';
import { ProfileItem } from './profileItem';

test('a row with a toggle is the switch', () => {
  const change = jest.fn();
  render(
    <ProfileItem
      title="Kayıt"
      action={{ type: 'toggle', checked: true, onCheckedChange: change }}
    />,
  );
  const row = screen.getByRole('switch', { name: 'Kayıt' });
  expect(row).toBeChecked();
  fireEvent.press(row);
  expect(change).toHaveBeenCalledWith(false);
});

test.each([
  ['disabled', true, jest.fn()],
  ['without a handler', false, undefined],
])('a toggle %s makes the whole row inert', (_, disabled, onCheckedChange) => {
  const action = { type: 'toggle', checked: false, disabled, onCheckedChange } as const;
  render(<ProfileItem title="Kayıt" interactive action={action} />);
  const row = screen.getByRole('switch', { name: 'Kayıt' });
  expect(row).toBeDisabled();
  fireEvent.press(row);
  if (onCheckedChange) expect(onCheckedChange).not.toHaveBeenCalled();
});

test('any other row is a button while it takes presses', () => {
  const press = jest.fn();
  const { rerender } = render(<ProfileItem title="Sınıf" onPress={press} />);
  fireEvent.press(screen.getByRole('button'));
  expect(press).toHaveBeenCalledTimes(1);
  rerender(<ProfileItem title="Sınıf" onPress={press} interactive={false} />);
  expect(screen.queryByRole('button')).toBeNull();
  fireEvent.press(screen.getByText('Sınıf'));
  expect(press).toHaveBeenCalledTimes(1);
});
