import { isNewLaunchTap } from './launchTap';

it('follows the notification that started the app once, also when the system starts it again', () => {
  expect(isNewLaunchTap('1')).toBe(true);
  expect(isNewLaunchTap('1')).toBe(false);
  expect(isNewLaunchTap('2')).toBe(true);
  expect(isNewLaunchTap(undefined)).toBe(true);
});
