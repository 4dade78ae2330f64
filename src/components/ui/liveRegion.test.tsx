import { render, screen } from '@testing-library/react-native';
import { Text as BrandText } from './brandText';
import { Text as VariantText } from './variantText';

test.each([BrandText, VariantText])('a phone says what changes in a text', (Text) => {
  render(<Text aria-live="polite">Gönderildi</Text>);
  expect(screen.getByText('Gönderildi')).toHaveProp('accessibilityLiveRegion', 'polite');
});
