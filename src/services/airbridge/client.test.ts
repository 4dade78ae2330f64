import type { AttributionSdk } from '@/platform/attribution';
import { getAirbridgeDeviceId, isAirbridgeReady } from './client';

let mockSdk: Partial<AttributionSdk> | null = null;

jest.mock('@/platform/attribution', () => ({ loadSdk: () => mockSdk }));

const failing = () => Promise.reject(new Error('broken'));

it.each<[string, Partial<AttributionSdk> | null, boolean, string | null]>([
  ['is missing', null, false, null],
  ['is switched off', { isSDKEnabled: async () => false }, false, null],
  ['fails', { isSDKEnabled: failing, fetchDeviceUUID: failing }, false, null],
  [
    'refuses the id without a callback',
    { isSDKEnabled: async () => true, fetchDeviceUUID: async () => false },
    true,
    null,
  ],
  [
    'answers',
    {
      isSDKEnabled: async () => true,
      fetchDeviceUUID: async (onSuccess) => {
        onSuccess('uuid');
        return true;
      },
    },
    true,
    'uuid',
  ],
])('answers without failing when the service %s', async (_case, sdk, ready, deviceId) => {
  mockSdk = sdk;
  expect(await isAirbridgeReady()).toBe(ready);
  expect(await getAirbridgeDeviceId()).toBe(deviceId);
});
