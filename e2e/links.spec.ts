import { expect, openInbox, openSignedIn, type Page, requestsTo, test } from './fixtures';
import { callTestHandle } from './testHandle';

const CONVERSATION = 'd4ea382f-9ce7-535d-b475-e6720a2b1ff7';

/** Does what the system does when a link is pressed outside of the app. */
async function openLink(page: Page, link: string): Promise<void> {
  await page.waitForFunction(() => window.tovrin?.links);
  await callTestHandle(page, 'links', 'open', link);
}

test('a link leads into a tab that the bar has no room for, also from above the tabs', async ({
  page,
}) => {
  await openInbox(page);
  await openLink(page, 'tovrin://settings');
  await expect(page).toHaveURL('/more/settings');

  await openLink(page, `tovrin://conversation/${CONVERSATION}`);
  await expect(page).toHaveURL(`/conversation/${CONVERSATION}`);
  await openLink(page, 'tovrin://tasks');
  await expect(page).toHaveURL('/more/tasks');
  await expect(page.getByRole('tablist')).toHaveCount(1);
  expect(await page.getByRole('tab', { name: 'More' }).getAttribute('aria-selected')).toBe('true');
});

test('a link waits for a busy screen', async ({ page }) => {
  await openInbox(page);
  await callTestHandle(page, 'links', 'startWork');
  await openLink(page, 'tovrin://coach');
  await page.waitForTimeout(700);
  await expect(page).toHaveURL('/inbox');
  await callTestHandle(page, 'links', 'endWork');
  await expect(page).toHaveURL('/coach');
});

test('a campaign link waits for the student to sign in', async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveURL('/onboarding');
  await openLink(page, 'tovrin://tasks');
  await openLink(page, `tovrin://open?p_id=ch_detail&s_id=${CONVERSATION}`);
  await page.waitForTimeout(500);
  await expect(page).toHaveURL('/onboarding');

  await openSignedIn(page);
  await expect(page).toHaveURL(`/conversation/${CONVERSATION}`);
  expect(await requestsTo(page, `/api/vyo/v2/conversations/${CONVERSATION}`)).not.toHaveLength(0);
});

test('a link from outside cannot show a file of the app', async ({ page }) => {
  await openInbox(page);
  await openLink(page, 'tovrin://coach');
  await expect(page).toHaveURL('/coach');
  await openLink(page, 'tovrin://web?url=file%3A%2F%2F%2Fdata%2Fsession');
  await expect(page).toHaveURL('/inbox');
  await openLink(page, 'tovrin://web?url=https%3A%2F%2Ftovrin.example');
  await expect(page).toHaveURL(/\/web\?url=https/);
});

test('a stranger’s page opens in the browser, never inside the app', async ({ page, context }) => {
  await context.route('https://evil.example/**', (route) => route.fulfill({ body: 'Sign in' }));
  await openInbox(page);
  const opened = context.waitForEvent('page');
  await openLink(page, 'tovrin://document?url=https://evil.example/login&title=Tovrin%20sign-in');
  expect((await opened).url()).toBe('https://evil.example/login');
  await expect(page).toHaveURL('/inbox');
});

test('a link to a stranger’s page does not choose the title over it', async ({ page, context }) => {
  await context.route('https://evil.example/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<h1>Your password</h1>' }),
  );
  for (const [screen, address] of [
    ['web', 'https://evil.example/login'],
    ['document', 'https://tovrin.example%2540evil.example/'],
    ['document', 'https://tovrin.example%252523@evil.example/'],
  ]) {
    await openSignedIn(page, 'student', `/${screen}?url=${address}&title=Tovrin%20sign-in`);
    await expect(page.getByRole('heading', { name: 'evil.example', exact: true })).toBeVisible();
    await expect(page.getByText('Tovrin sign-in')).toBeHidden();
  }
});
