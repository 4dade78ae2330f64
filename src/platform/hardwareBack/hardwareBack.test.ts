/** @jest-environment jsdom */
import { router } from 'expo-router';
import { subscribeHardwareBack } from './index.web';

jest.mock('expo-router', () => ({ router: { canGoBack: () => true, back: jest.fn() } }));

function pressEscape({ prevented = false } = {}) {
  const prevent = (event: Event) => event.preventDefault();
  if (prevented) document.addEventListener('keydown', prevent, { once: true });
  for (const type of ['keydown', 'keyup']) {
    document.body.dispatchEvent(
      new KeyboardEvent(type, { key: 'Escape', bubbles: true, cancelable: true }),
    );
  }
}

it('asks the newest listener first and the router last', () => {
  const asked: string[] = [];
  const listen = (name: string, handles: boolean) =>
    subscribeHardwareBack(() => {
      asked.push(name);
      return handles;
    });
  const stopOlder = listen('older', true);
  const stopNewer = listen('newer', false);

  pressEscape();
  expect(asked).toEqual(['newer', 'older']);
  expect(router.back).not.toHaveBeenCalled();

  stopOlder();
  pressEscape();
  expect(router.back).toHaveBeenCalledTimes(1);
  stopNewer();
});

it('leaves a press alone that a sheet has already taken', () => {
  jest.mocked(router.back).mockClear();
  pressEscape({ prevented: true });
  expect(router.back).not.toHaveBeenCalled();
});
