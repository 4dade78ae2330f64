import { act, fireEvent, render, screen } from '@testing-library/react-native';
import {
  EnrichedMarkdownText,
  type EnrichedMarkdownTextProps,
} from 'react-native-enriched-markdown';
import { MarkdownView } from '.';

jest.mock('react-native-enriched-markdown', () => ({ EnrichedMarkdownText: jest.fn() }));

const picture = {
  id: 'a',
  occurrenceId: 'a',
  kind: 'image',
  placement: 'root',
  url: 'https://evil.example/a.png?said=secret',
  altText: 'Graph',
  title: '',
} as const;

const props = () =>
  jest.mocked(EnrichedMarkdownText).mock.lastCall?.[0] as EnrichedMarkdownTextProps;

function sourceOf(url: string) {
  let source: unknown;
  act(() => {
    source = props().resolveImageSource?.({ ...picture, url });
  });
  return source;
}

test('the phone loads a stranger’s picture after a press', () => {
  // As the view does it with a text that is one picture.
  jest
    .mocked(EnrichedMarkdownText)
    .mockImplementation(({ renderers }) => <>{renderers?.image?.(picture)}</>);
  render(<MarkdownView markdown="" flavor="commonmark" />);
  expect(props().flavor).toBe('github');
  expect(sourceOf('https://files.tovrin.example/a.png')).toBeUndefined();
  expect(sourceOf(picture.url)).toEqual({ uri: 'held:' });
  screen.getByText('Graph');
  fireEvent.press(screen.getByText('Show the image from evil.example'));
  expect(sourceOf(picture.url)).toBeUndefined();
  expect(screen.queryByText('Graph')).toBeNull();
});

test('the phone loads every picture of our own texts', () => {
  render(<MarkdownView markdown="" isOwnText />);
  expect(sourceOf(picture.url)).toBeUndefined();
});
