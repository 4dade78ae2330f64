import { device } from '@/platform/device';
import { openStorePage } from '@/platform/storeListing';
import { showSystemAlert } from '@/platform/systemAlert';

jest.mock('@/platform/systemAlert', () => ({ showSystemAlert: jest.fn() }));
jest.mock('@/platform/storeListing', () => ({ openStorePage: jest.fn() }));

const alerts = jest.mocked(showSystemAlert).mock.calls;
const messages = () => alerts.map(([, message]) => message?.split('\n')[0]);

const SOFT = 'A new version of the app is available. Update now to get the latest improvements.';
const FORCE = 'This version is no longer supported. Please update to continue using the app.';

function startProcess(): typeof import('./clientUpdate') {
  alerts.length = 0;
  let started: typeof import('./clientUpdate') | undefined;
  jest.isolateModules(() => {
    jest.doMock('@/platform/device', () => ({ device }));
    jest.doMock('@/platform/systemAlert', () => ({ showSystemAlert }));
    jest.doMock('@/platform/storeListing', () => ({ openStorePage }));
    started = require('./clientUpdate');
  });
  if (!started) throw new Error('The module did not load');
  return started;
}

test.each([
  [['1', '1'], [SOFT]],
  [
    ['1', '2', '2'],
    [SOFT, FORCE],
  ],
  [['2', '1'], [FORCE]],
  [['3', 'force', null], []],
])('the headers %j prompt once per level', (headers, shown) => {
  const { reportClientUpdate } = startProcess();
  for (const header of headers) reportClientUpdate(header);
  expect(messages()).toEqual(shown);
});

test('a forced update comes back after every press and every other alert', () => {
  jest.replaceProperty(device, 'storeId', 'app.tovrin.student');
  startProcess().reportClientUpdate('2');
  alerts[0]?.[2]?.[0]?.onPress?.();
  expect(openStorePage).toHaveBeenCalledWith('app.tovrin.student');
  alerts[1]?.[3]?.onDismiss?.();
  expect(messages()).toEqual([FORCE, FORCE, FORCE]);
});
