import { files } from '@/platform/files';
import { opticalOutcomeFor, useOpticalFlowStore } from './opticalFlowStore';

jest.mock('@/platform/files', () => ({ files: { remove: jest.fn() } }));

const store = () => useOpticalFlowStore.getState();
const [first, second] = ['file:///cache/1.jpg', 'file:///cache/2.jpg'];

beforeEach(() => {
  store().clear();
  jest.clearAllMocks();
});

test('a photo is read once, and again only when that was asked for', () => {
  store().setCapture(61, first);
  expect([store().beginRead(first), store().beginRead(first)]).toEqual([true, false]);
  store().settleRead(first, { status: 'unreachable' });
  expect(store().beginRead(first)).toBe(false);

  store().queueRead(first);
  expect(store().beginRead(first)).toBe(true);
  expect(opticalOutcomeFor(store(), 61)).toEqual({ status: 'unreachable' });
  expect(opticalOutcomeFor(store(), 62)).toBeNull();
});

test('what comes of an earlier photo says nothing about the new one', () => {
  store().setCapture(61, first);
  store().beginRead(first);
  store().setCapture(61, second);
  expect(files.remove).toHaveBeenCalledWith(first);
  store().settleRead(first, { status: 'read', corrections: [] });
  store().release(first);
  expect(store().read).toMatchObject({ imageUri: second, phase: 'idle', last: null });
});
