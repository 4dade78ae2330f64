import { addRule, expect, openSignedIn, test } from './fixtures';
import { callTestHandle } from './testHandle';

test('an app that is too old says so and lets nobody past', async ({ page }) => {
  await addRule(page, { path: '/api/user/v1/me', headers: { 'x-client-update': '2' } });
  await openSignedIn(page);
  const alert = page.getByRole('alertdialog', { name: 'Update available' });
  await expect(alert).toBeVisible();

  await page.keyboard.press('Escape');
  await page.mouse.click(10, 10);
  await callTestHandle(page, 'hardwareBack', 'press');
  await expect(alert).toBeVisible();
});
