/*
 * Drives the whole composer through its rendered controls and checks what reaches the host's
 * callbacks. The menu, the paste field and the document picker are mocked, and uploads end only
 * when a test says so. A test with a file runs in order: open the composer, attach the file, end
 * its upload, then send.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';
import { type PickedDocument, pickDocuments } from '@/platform/documentPicker';
import type { MenuViewProps } from '@/platform/menu';
import { TestIDs } from '../testIds';
import { ComposerContainer, type ComposerContainerProps } from './composerContainer';

/**
 * Shows only its children and records its props, through which attach reaches the menu's handler.
 */
const mockMenu = jest.fn(({ children }: MenuViewProps) => children);
// Jest lifts this call above the constant, so the arrow function puts off reading mockMenu until
// something renders.
jest.mock('@/platform/menu', () => ({ MenuView: (props: MenuViewProps) => mockMenu(props) }));
jest.mock('@/platform/pasteInput', () => ({
  PasteInput: ({ children }: { children: React.ReactNode }) => children,
}));
jest.mock('@/platform/documentPicker');

const ids = TestIDs.chat.composer;
const input = () => screen.getByTestId(ids.input);
const send = () => fireEvent.press(screen.getByTestId(ids.sendButton));
const expand = () => {
  // The tall content is reported before the button is looked up; the lookup throws if there is
  // none.
  const contentSize = { width: 300, height: 500 };
  fireEvent(input(), 'contentSizeChange', { nativeEvent: { contentSize } });
  fireEvent.press(screen.getByTestId(ids.expandButton));
};

type End = (result: { s3_key: string } | Error) => Promise<void>;
let endUpload: End;
const uploader = () => ({
  promise: new Promise<{ s3_key: string }>((resolve, reject) => {
    // Each new upload replaces this function, so only the latest can be ended. The act wrapper
    // lets the state changes that follow settle before the test goes on.
    endUpload = (result) =>
      act(async () => (result instanceof Error ? reject(result) : resolve(result)));
  }),
  abort: () => {},
});

async function attach(...documents: PickedDocument[]) {
  jest.mocked(pickDocuments).mockResolvedValue(documents);
  const event = { nativeEvent: { event: 'file' } };
  // Takes the props of the latest render, so the handler is not one from an older state.
  await act(async () => mockMenu.mock.lastCall?.[0].onPressAction?.(event));
}
const pdf = { uri: 'file:///a.pdf', name: 'a.pdf', mediaType: 'application/pdf', size: 9 };

function open(props: Partial<ComposerContainerProps> = {}) {
  const onSubmit = jest.fn();
  const onTextChange = jest.fn();
  const shared = { uploader, onTextChange, onSubmit };
  // Given props win over the shared ones. A test that passes its own onSubmit must check that one,
  // not the mock returned here.
  render(<ComposerContainer {...shared} {...props} />);
  return { onSubmit, onTextChange };
}

test('a message goes out trimmed, with its files, and leaves the composer empty', async () => {
  const { onSubmit, onTextChange } = open({ initialText: 'Merhaba' });
  // The zero-width space sits inside the word, where trimming cannot reach it, so it has to be
  // gone before the text is reported.
  fireEvent.changeText(input(), ' Merha\u200bba \n');
  await attach(pdf);
  send();
  // The upload is still pending, so this press must do nothing.
  expect(onSubmit).not.toHaveBeenCalled();

  await endUpload({ s3_key: 'k1' });
  send();
  const file = expect.objectContaining({ name: 'a.pdf', s3Key: 'k1', status: 'success' });
  expect(onSubmit.mock.calls).toEqual([['Merhaba', [file]]]);
  expect(input().props.value).toBe('');
  expect(screen.queryByText('a.pdf')).toBeNull();
  // The initial text is not reported. The outer spaces are, since trimming happens only on
  // sending; the empty text comes from clearing.
  expect(onTextChange.mock.calls).toEqual([[' Merhaba \n'], ['']]);
});

test('a refused message stays, sent from the field or from the full-screen editor', async () => {
  const onSubmit = jest.fn(() => false);
  open({ onSubmit, initialText: 'Uzun soru' });
  await attach(pdf);
  await endUpload({ s3_key: 'k1' });
  send();
  expand();
  // The field and the editor show the same text, and the editor is the second of the two.
  const [, editor] = screen.getAllByDisplayValue('Uzun soru');
  if (editor) fireEvent.changeText(editor, 'Daha uzun soru');
  fireEvent.press(screen.getByLabelText('Send'));

  const files = [expect.anything()];
  expect(onSubmit.mock.calls).toEqual([
    ['Uzun soru', files],
    ['Daha uzun soru', files],
  ]);
  // The editor closes even though the message was refused, while its text and file stay in the
  // composer.
  expect(screen.queryByLabelText('Send')).toBeNull();
  expect(input().props.value).toBe('Daha uzun soru');
  screen.getByText('a.pdf');
});

test('a double tap on Send does not stop the answer that begins', () => {
  const onStop = jest.fn();
  const { onSubmit } = open({ onStop, initialText: 'Soru' });
  send();
  screen.rerender(
    <ComposerContainer
      uploader={uploader}
      onSubmit={onSubmit}
      onStop={onStop}
      status="streaming"
    />,
  );
  // No time passes between the two presses, as when a second tap lands on the button that has just
  // become Stop.
  fireEvent.press(screen.getByTestId(ids.stopButton));
  expect(onStop).not.toHaveBeenCalled();
});

test('a failed file holds the message back until it is removed', async () => {
  const { onSubmit } = open({ initialText: 'Soru' });
  await attach(pdf);
  await endUpload(new Error());
  send();
  expect(onSubmit).not.toHaveBeenCalled();
  screen.getByLabelText('Retry upload for a.pdf');
  fireEvent.press(screen.getByLabelText('Remove a.pdf'));
  send();
  // The earlier press left no call behind, and the removed file is not in the list.
  expect(onSubmit.mock.calls).toEqual([['Soru', []]]);
});

test('text that a field reports once more after sending is not taken for a new message', () => {
  const { onTextChange } = open({ initialText: 'Soru' });
  const isFocused = jest.spyOn(TextInput.prototype, 'isFocused');
  // The field counts as focused at the first question and as unfocused at each later one.
  isFocused.mockReturnValueOnce(true).mockReturnValue(false);
  send();
  // Repeats the text just sent, which must not fill the field again; the different text after it
  // must get through.
  fireEvent.changeText(input(), 'Soru');
  expect(input().props.value).toBe('');
  fireEvent.changeText(input(), 'Yeni');
  expect(onTextChange.mock.lastCall).toEqual(['Yeni']);
});
