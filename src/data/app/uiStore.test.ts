import { Logger } from '@/utils/logger';
import { useUIStore } from './uiStore';

const store = () => useUIStore.getState();

beforeEach(() => store().closeVyoDisclaimer());

test('requests for the disclaimer chain in their order, and a throwing one stops nobody', () => {
  const logged = jest.spyOn(Logger, 'error').mockImplementation(() => {});
  const order: string[] = [];
  const failure = new Error('first');
  store().openVyoDisclaimer(() => {
    order.push('first');
    throw failure;
  });
  store().setVyoDisclaimerSheetMounted(true);
  store().openVyoDisclaimer();
  store().openVyoDisclaimer(() => order.push('second'));
  store().openVyoDisclaimer(() => order.push('third'));
  expect(store().vyoDisclaimer).toMatchObject({ isOpen: true, sheetMounted: true });

  store().vyoDisclaimer.onAccepted?.();
  expect(order).toEqual(['first', 'second', 'third']);
  expect(logged).toHaveBeenCalledWith('[uiStore] vyoDisclaimer callback threw', failure);
});

test.each([
  [['session'], true],
  [['session', undefined], false],
  [[undefined, 'session'], false],
])('opened by %j, the request is the reminder’s own: %s', (sources, fromSession) => {
  for (const source of sources) store().openVyoDisclaimer(undefined, undefined, source);
  expect(store().vyoDisclaimer.fromSession).toBe(fromSession);
});

test('dismissing closes before it tells, and tells once', () => {
  const onDismissed = jest.fn(() => expect(store().vyoDisclaimer.isOpen).toBe(false));
  store().openVyoDisclaimer(undefined, onDismissed);
  store().dismissVyoDisclaimer();
  store().dismissVyoDisclaimer();
  expect(onDismissed).toHaveBeenCalledTimes(1);
});

test('the sign-in sheet forgets which method it left out', () => {
  store().openAuthBottomSheet('phone');
  expect(store().authBottomSheet).toEqual({ isOpen: true, excludeMethod: 'phone' });
  store().closeAuthBottomSheet();
  store().openAuthBottomSheet();
  expect(store().authBottomSheet.excludeMethod).toBeUndefined();
});
