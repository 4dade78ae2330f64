import { render, screen } from '@testing-library/react-native';
import Star from 'lucide-react-native/icons/star';
import { Icon } from './icon';

test('an icon is decoration unless it has a label', () => {
  render(
    <>
      <Icon as={Star} testID="plain" />
      <Icon as={Star} testID="named" accessibilityLabel="Favourite" />
    </>,
  );
  expect(screen.getByTestId('plain', { includeHiddenElements: true })).toBeTruthy();
  expect(screen.queryByTestId('plain', { includeHiddenElements: false })).toBeNull();
  expect(screen.getByLabelText('Favourite')).toBeTruthy();
});
