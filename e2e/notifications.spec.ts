import { expect, openInbox, type Page, requestsTo, test } from './fixtures';
import { callTestHandle } from './testHandle';

const fromCoach = {
  title: 'Ayşe Hoca',
  body: 'Denemeyi konuşalım mı?',
  data: { p_id: 'counseling_chat' },
};
const answerReady = { title: 'Yanıtın hazır', data: { p_id: 'ch_detail', s_id: '12' } };

const receive = (page: Page, message: object) => callTestHandle(page, 'push', 'receive', message);
const tap = (page: Page, message: object) => callTestHandle(page, 'push', 'tap', message);
const bannerOf = (page: Page) => page.getByTestId('notifications.banner.root');

test('a message of the coach shows up everywhere but in the thread itself', async ({ page }) => {
  await openInbox(page);
  await tap(page, fromCoach);
  await expect(page).toHaveURL('/coaching/messages');
  await receive(page, fromCoach);
  await page.waitForTimeout(500);
  await expect(bannerOf(page)).toBeHidden();

  await tap(page, { data: { p_id: 'mock_test_club_tab' } });
  await expect(page).toHaveURL('/exam-club');
  await receive(page, fromCoach);
  await bannerOf(page).click();
  await expect(page).toHaveURL('/coaching/messages');
  await expect(bannerOf(page)).toBeHidden();
});

test('a tapped notification opens its conversation once, also when it starts the app', async ({
  page,
}) => {
  await openInbox(page);
  await tap(page, answerReady);
  await expect(page).toHaveURL('/conversation/12');
  const entries = await page.evaluate(() => history.length);
  await tap(page, answerReady);
  await expect(page).toHaveURL(/\/conversation\/12\?land=\d+$/);
  expect(await page.evaluate(() => history.length)).toBe(entries);

  await callTestHandle(page, 'push', 'startFrom', answerReady);
  await page.goto('/');
  await expect(page).toHaveURL('/conversation/12');
});

test('the server learns where to push once notifications are allowed', async ({ page }) => {
  await openInbox(page);
  expect(await requestsTo(page, '/accounts/devices/')).toHaveLength(0);
  await page.goto('/notification-priming');
  await page.getByRole('button', { name: 'Allow Notifications' }).click();
  await expect(page).toHaveURL('/inbox');
  await expect.poll(() => requestsTo(page, '/accounts/devices/')).toHaveLength(1);
});

test('a student who has signed in is offered notifications, and not again at the next start', async ({
  page,
}) => {
  await page.goto('/');
  await callTestHandle(page, 'identityProviders', 'answerGoogleWith', 'student@tovrin.test');
  await page.getByTestId('onboarding.landing.signInButton').click();
  await page.getByRole('button', { name: 'Continue with Google' }).click();

  const offer = page.getByRole('heading', { name: "Don't miss what matters" });
  await expect(offer).toBeVisible();
  // Held sideways, the phone still has room for the reasons beside the picture.
  await page.setViewportSize({ width: 740, height: 360 });
  const reasons = page.getByText('Allow notifications and we');
  await expect(reasons).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: 'Not Now' }).click();
  await expect(page).toHaveURL('/inbox');

  const reported = async () => {
    const requests = await requestsTo(page, '/api/ingest');
    const events = requests.map(({ body }) => body as { event?: string; properties?: object });
    return events.filter(({ event }) => event?.startsWith('Permission Priming'));
  };
  const properties = { permission: 'notifications', entry_point: 'auth' };
  await expect.poll(reported).toMatchObject([
    { event: 'Permission Priming Offered', properties },
    { event: 'Permission Priming Presented', properties },
    { event: 'Permission Priming Declined', properties },
  ]);

  await page.reload();
  await expect(page.getByRole('tab', { name: 'Inbox' })).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(offer).toBeHidden();
});
