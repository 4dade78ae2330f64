import {
  getNativeDismissAt,
  nativeDismissTimeLeft,
  noteNativeDismiss,
  type PrimingRequest,
  resetNativeDismissClock,
  selectLaunchInterstitialClear,
  selectPrimingBusy,
  usePrimingStore,
} from './primingStore';

const store = usePrimingStore.getState;
const request = (resolve: PrimingRequest['resolve'] = () => {}): PrimingRequest => ({
  kind: 'camera',
  entryPoint: 'qa',
  face: 'explain',
  resolve,
});

beforeEach(() => {
  jest.useFakeTimers({ now: 1000 });
  usePrimingStore.setState(usePrimingStore.getInitialState(), true);
  resetNativeDismissClock();
});
afterEach(() => jest.useRealTimers());

it('is clear once nothing is pending or reserved and both gates have settled', () => {
  const isClear = () => selectLaunchInterstitialClear(store());
  expect([selectPrimingBusy(store()), isClear()]).toEqual([false, false]);
  const release = store().reserve();
  store().setAcademicGateSettled(true);
  expect(isClear()).toBe(false);
  release();
  expect(isClear()).toBe(true);
  expect(getNativeDismissAt()).toBe(1000);
});

it('counts a reservation once, however often it is released', () => {
  const release = store().reserve();
  store().reserve();
  release();
  release();
  expect(store().reservations).toBe(1);
});

it('tells the asker last, when the store is free and the clock is set', () => {
  const seen: unknown[] = [];
  store().open(request((granted) => seen.push(granted, store().pending, getNativeDismissAt())));
  store().setFace('refused');
  expect(store().pending).toMatchObject({ face: 'refused', entryPoint: 'qa' });
  jest.setSystemTime(2000);
  store().settle(true);
  store().settle(false);
  expect(seen).toEqual([true, null, 2000]);
});

it('waits for whichever sheet went away last', () => {
  expect(nativeDismissTimeLeft()).toBe(0);
  store().setAcademicGateSettled(true);
  jest.setSystemTime(1400);
  noteNativeDismiss();
  expect(getNativeDismissAt()).toBe(1400);
  jest.setSystemTime(1500);
  expect(nativeDismissTimeLeft()).toBe(500);
});
