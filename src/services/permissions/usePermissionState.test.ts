import { act, renderHook } from '@testing-library/react-native';
import { usePrimingStore } from './primingStore';
import { readPermission } from './readPermission';
import { usePermissionState } from './usePermissionState';

jest.mock('./readPermission');

test('a permission granted on the sheet is known as soon as the sheet is gone', async () => {
  jest.mocked(readPermission).mockResolvedValue('requestable');
  const { result } = renderHook(() => usePermissionState('camera'));
  await act(async () => {});
  expect(result.current).toBe('requestable');

  jest.mocked(readPermission).mockResolvedValue('granted');
  const { open, settle } = usePrimingStore.getState();
  open({ kind: 'camera', entryPoint: 'soruCozum', face: 'explain', resolve: () => {} });
  await act(async () => settle(true));
  expect(result.current).toBe('granted');
});
