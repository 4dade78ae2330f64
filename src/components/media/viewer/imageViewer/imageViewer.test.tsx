import { fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { announce } from '@/platform/screenReader';
import { ImageViewer } from './';

jest.mock('@/platform/screenReader', () => ({ announce: jest.fn(), focusOn: jest.fn() }));

function open(count: number, initialIndex = 0) {
  const images = Array.from(
    { length: count },
    (_, index) => `https://cdn.example.org/${index}.jpg`,
  );
  render(<ImageViewer images={images} initialIndex={initialIndex} onClose={() => {}} />);
}

/** The image, not the dot of the same name. */
const image = (name: string, role: 'slider' | 'img' = 'slider') => screen.getByRole(role, { name });
const take = (name: string, actionName: string) =>
  fireEvent(image(name), 'accessibilityAction', { nativeEvent: { actionName } });
const scrollTo = (page: number) =>
  fireEvent.scroll(screen.getAllByTestId('chat.imageViewer.image')[0] as ReactTestInstance, {
    nativeEvent: { contentOffset: { x: page * Dimensions.get('window').width, y: 0 } },
  });
const currentPage = () => screen.getByRole('button', { selected: true }).props.accessibilityLabel;

beforeEach(() => jest.mocked(announce).mockClear());

test('the only image can be zoomed, but there is no page to go to', () => {
  open(1);
  const actions = image('Image', 'img').props.accessibilityActions;
  expect(actions.map(({ name }: { name: string }) => name)).toEqual(['zoomIn', 'zoomOut']);
  expect(screen.queryByRole('button', { selected: true })).toBeNull();
});

test('a page becomes the current one as soon as the list has reached it', () => {
  open(3, 2);
  expect(currentPage()).toBe('Image 3 of 3');
  scrollTo(1.4);
  expect(currentPage()).toBe('Image 3 of 3');
  scrollTo(1);
  expect(currentPage()).toBe('Image 2 of 3');
  expect(announce).toHaveBeenCalledWith('Image 2 of 3');
});

test('a screen reader steps from page to page, but not while the image is zoomed', () => {
  open(3);
  take('Image 1 of 3', 'decrement');
  expect(currentPage()).toBe('Image 1 of 3');
  take('Image 1 of 3', 'zoomIn');
  take('Image 1 of 3', 'increment');
  expect(currentPage()).toBe('Image 1 of 3');
  take('Image 1 of 3', 'zoomOut');
  take('Image 1 of 3', 'increment');
  expect(currentPage()).toBe('Image 2 of 3');
  expect(announce).not.toHaveBeenCalled();
});

test('an image that could not be loaded can be asked for again', () => {
  open(1);
  const picture = () => screen.getByTestId('chat.imageViewer.image');
  fireEvent(picture(), 'error', { nativeEvent: { error: 'offline' } });
  screen.getByText("Couldn't load the image");
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  picture();
  expect(screen.queryByText("Couldn't load the image")).toBeNull();
});
