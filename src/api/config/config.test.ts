import * as Localization from 'expo-localization';
import { device } from '@/platform/device';
import { appStorage } from '@/utils/storage';
import { buildClientName, getDefaultHeaders } from './headers';
import { resolveOrigins } from './origins';

test('one backend can stand in for every server, but never in a production release', () => {
  const page = 'http://localhost:8081';
  const local = resolveOrigins('development', 'http://localhost:4000/', page);
  expect(local).toEqual({
    main: 'http://localhost:4000',
    v2: 'http://localhost:4000',
    auth: 'http://localhost:4000',
    socket: 'ws://localhost:4000',
  });
  expect(resolveOrigins('staging', 'same-origin', 'https://preview.example').socket).toBe(
    'wss://preview.example',
  );
  // A phone has no page whose origin could be meant.
  const own = resolveOrigins('development', undefined, undefined);
  expect(resolveOrigins('development', 'same-origin', undefined)).toBe(own);

  const production = resolveOrigins('production', undefined, undefined);
  expect(resolveOrigins('production', 'http://localhost:4000', page)).toBe(production);
  expect(resolveOrigins('production', 'same-origin', page)).toBe(production);
});

test.each([
  ['samsung', 'SM-A525F', 'Samsung SM-A525F'],
  ['OnePlus', 'oneplus 9', 'Oneplus 9'],
  [null, 'pixel 7', 'Pixel 7'],
  ['Acme', 'Tablet™ é', 'Acme Tablet'],
  [null, '手机', ''],
  [null, 'x'.repeat(2000), `X${'x'.repeat(1023)}`],
])('a device by %s called %s is named %s', (manufacturer, modelName, name) => {
  jest.replaceProperty(device, 'manufacturer', manufacturer);
  jest.replaceProperty(device, 'modelName', modelName);
  expect(buildClientName()).toBe(name);
});

test.each([
  ['tr', 'TR'],
  ['419', undefined],
  [null, undefined],
])('the region %s is sent as %s', (regionCode, header) => {
  const [locale] = Localization.getLocales();
  jest.spyOn(Localization, 'getLocales').mockReturnValue([{ ...locale, regionCode }]);
  expect(getDefaultHeaders()['QZ-Country-ISO-Code']).toBe(header);
});

describe('the device id', () => {
  const BOGUS = '9774d56d682e549c';

  function readDeviceId(readSystemId: () => string | null): string {
    jest.spyOn(device, 'readSystemId').mockImplementation(readSystemId);
    let id = '';
    jest.isolateModules(() => {
      jest.doMock('@/platform/device', () => ({ device }));
      jest.doMock('@/utils/storage', () => ({ appStorage }));
      id = (require('./deviceId') as typeof import('./deviceId')).getDeviceId();
    });
    return id;
  }

  it("is the system's, else the one kept from before, else a new one", () => {
    appStorage.removeItem('device-id');
    const created = readDeviceId(() => BOGUS);
    expect(created).toMatch(/^[0-9a-f-]{36}$/);
    const failing = () => {
      throw new Error('Not available');
    };
    expect(readDeviceId(failing)).toBe(created);
    expect(readDeviceId(() => 'a1b2c3')).toBe('a1b2c3');
    expect(readDeviceId(() => null)).toBe('a1b2c3');
  });
});
