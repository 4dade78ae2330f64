import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from '@/platform/modal';
import { Dialog } from './modalDialog';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const dialog = (visible: boolean, props = {}) => (
  <Dialog
    visible={visible}
    onClose={jest.fn()}
    title="Emin misin?"
    closeTestID="backdrop"
    {...props}
  />
);
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const title = () => screen.queryByRole('heading', { name: 'Emin misin?' });

test('leaves the screen only after it has faded out', () => {
  render(dialog(false));
  expect(title()).toBeNull();
  screen.rerender(dialog(true));
  wait(400);
  screen.rerender(dialog(false));
  wait(150);
  expect(title()).not.toBeNull();
  wait(200);
  expect(title()).toBeNull();
});

test('stays when it is opened again while it fades out', () => {
  render(dialog(true));
  wait(400);
  screen.rerender(dialog(false));
  wait(100);
  screen.rerender(dialog(true));
  wait(1000);
  expect(title()).not.toBeNull();
});

test.each([
  [true, 2],
  [false, 0],
])('dismissable %s: a press outside and the back key close it %d times', (dismissable, times) => {
  const onClose = jest.fn();
  render(dialog(true, { dismissable, onClose }));
  fireEvent.press(screen.getByTestId('backdrop'));
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(onClose).toHaveBeenCalledTimes(times);
});
