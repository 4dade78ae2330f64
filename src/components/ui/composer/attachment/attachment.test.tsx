/*
 * Checks the size text, the choice of a file type and what a failed picture offers a screen
 * reader. The first two are tables over plain functions; the last renders a list of one item and
 * fires its handlers.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { fileTypeOf } from './fileTypeIcon';
import { AttachmentList, formatFileSize } from './index';

test.each([
  [undefined, ''],
  [1000, '1000 B'],
  [1024, '1.0 KB'],
  [1024 ** 2 - 1, '1024.0 KB'],
  [1.5 * 1024 ** 3, '1.5 GB'],
])('%s bytes read "%s"', (bytes, text) => {
  // The table uses plain spaces, but the formatter joins number and unit with a no-break space, so
  // the expected text is converted first.
  expect(formatFileSize(bytes)).toBe(text.replace(' ', '\u00a0'));
});

test.each([
  ['REPORT.PDF', 'text/plain', 'pdf'],
  ['notes.txt', 'application/octet-stream', 'txt'],
  ['scan', 'application/pdf', 'pdf'],
  ['md', undefined, 'md'],
  ['backup.tar.gz', 'text/csv', 'csv'],
  ['constructor', 'text/plain; charset=utf-8', undefined],
])('%s of the type %s shows as %s', (name, mediaType, extension) => {
  // The "constructor" row would find an inherited property if the lookup used a plain object, and
  // its charset suffix keeps the media type from matching.
  expect(fileTypeOf(name, mediaType)?.extension).toBe(extension);
});

test('a picture says how its upload stands and can be dealt with from the screen reader', () => {
  const onRemove = jest.fn();
  const onRetry = jest.fn();
  const labels = {
    image: 'Preview {{name}}',
    remove: 'Remove {{name}}',
    retry: 'Retry {{name}}',
    status: { failed: 'Failed' },
  };
  // In a replacement string "$&" means the matched text, so this name would come out as
  // "{{name}}'.png" if it were inserted as a string.
  const failed = { id: 'a', name: "$&'.png", url: 'file:///a', status: 'error' } as const;
  render(<AttachmentList items={[failed]} labels={labels} onRemove={onRemove} onRetry={onRetry} />);

  const tile = screen.getByLabelText("Preview $&'.png");
  expect(tile).toHaveAccessibilityValue({ text: 'Failed' });
  expect(tile.props.accessibilityActions).toEqual([
    { name: 'retry', label: "Retry $&'.png" },
    { name: 'remove', label: "Remove $&'.png" },
  ]);
  fireEvent(tile, 'accessibilityAction', { nativeEvent: { actionName: 'remove' } });
  expect(onRemove).toHaveBeenCalledWith('a');
  fireEvent.press(screen.getByLabelText("Retry $&'.png"));
  expect(onRetry).toHaveBeenCalledWith('a');
});
