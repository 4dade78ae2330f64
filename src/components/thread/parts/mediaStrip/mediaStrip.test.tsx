import { fireEvent, render, screen } from '@testing-library/react-native';
import { testMessage } from '../../message.fixture';
import { MessageMediaStrip } from '.';

const picture = (url: string) => ({ url, name: url, mediaType: 'image/png' });
const strip = (fields: Parameters<typeof testMessage>[0]) => {
  const onImagePress = jest.fn();
  const onAttachmentPress = jest.fn();
  render(
    <MessageMediaStrip
      message={testMessage(fields)}
      onImagePress={onImagePress}
      onAttachmentPress={onAttachmentPress}
      zoomImages={false}
    />,
  );
  return { onImagePress, onAttachmentPress };
};

test('pictures and files keep their order and are counted apart', () => {
  const file = { url: 'https://a/b.pdf', name: 'Deneme.pdf', size: 2048 };
  const { onImagePress, onAttachmentPress } = strip({
    attachments: [picture('a'), file, picture('b')],
    images: ['local-a'],
  });
  fireEvent.press(screen.getByLabelText('Image 2 of 2'));
  expect(onImagePress).toHaveBeenCalledWith('b');
  fireEvent.press(screen.getByLabelText('Deneme.pdf, 2.0\u00a0KB'));
  expect(onAttachmentPress).toHaveBeenCalledWith(file.url, file.name);
});

test('a message without files has the pictures it names', () => {
  strip({ images: ['a'] });
  expect(screen.getByLabelText('Image')).toBeTruthy();
});
