import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { ImageLightbox } from './';

const labels = {
  dialogTitle: 'Soru görseli',
  close: 'Kapat',
  rotateLeft: 'Sola döndür',
  rotateRight: 'Sağa döndür',
  errorTitle: 'Görsel yüklenemedi',
  errorDescription: 'Daha sonra tekrar dene.',
  retryLabel: 'Tekrar dene',
  imageCounter: '{{ current }} / {{total}}',
};

function open(onImageRecovered?: (index: number) => void) {
  render(
    <ImageLightbox
      open
      onOpenChange={() => {}}
      imageUrls={['a.png', 'b.png?w=800']}
      initialIndex={1}
      alt="Soru"
      labels={labels}
      onImageRecovered={onImageRecovered}
    />,
  );
  fireEvent(screen.getByRole('button', { name: 'Kapat' }), 'layout', {
    nativeEvent: { layout: { width: 400, height: 800 } },
  });
}
const image = () => screen.getAllByLabelText('Soru')[1] as ReactTestInstance;

test('a failed image comes back under another address', () => {
  const onImageRecovered = jest.fn();
  open(onImageRecovered);
  expect(screen.getByRole('button', { selected: true, name: '2 / 2' })).toBeVisible();

  const load = () =>
    fireEvent(image(), 'load', { nativeEvent: { source: { width: 800, height: 600 } } });
  load();
  expect(onImageRecovered).not.toHaveBeenCalled();

  fireEvent(image(), 'error', { nativeEvent: { error: 'offline' } });
  expect(screen.getByRole('button', { name: 'Sola döndür' })).toBeDisabled();
  fireEvent.press(screen.getByRole('button', { name: 'Tekrar dene' }));
  expect(image().props.source).toEqual([{ uri: 'b.png?w=800&retry=1' }]);

  load();
  expect(onImageRecovered).toHaveBeenCalledWith(1);
  expect(screen.getByRole('button', { name: 'Sola döndür' })).toBeEnabled();
});
