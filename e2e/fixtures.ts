import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { startBackend } from '../backend/server';

type Backend = { url: string; steer: (path: string, body?: unknown) => Promise<unknown> };

/**
 * Every worker has a backend of its own that also serves the built app, and every test starts
 * from its seeded state and a fresh browser.
 */
export const test = base.extend<{ fresh: undefined }, { backend: Backend }>({
  backend: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the parameter's form.
    async ({}, use) => {
      const server = await startBackend({
        port: 0,
        staticDir: process.env.STATIC_DIR || 'dist/web',
        quiet: true,
      });
      const url = `http://localhost:${server.port}`;
      await use({
        url,
        async steer(path, body) {
          const answer = await fetch(`${url}/__dev/${path}`, {
            method: body === undefined ? 'GET' : 'POST',
            headers: { 'content-type': 'application/json' },
            body: body === undefined ? undefined : JSON.stringify(body),
          });
          return answer.status === 204 ? undefined : answer.json();
        },
      });
      await server.close();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ backend }, use) => use(backend.url),
  fresh: [
    async ({ backend }, use) => {
      await backend.steer('reset', {});
      await use(undefined);
    },
    { auto: true },
  ],
});

export { expect, type Locator, type Page };

/** Opens the app as a seeded account that is signed in already. */
export async function openSignedIn(page: Page, account = 'student', path = '/'): Promise<void> {
  const answer = await page.request.post('/__dev/session', { data: { account } });
  const { localStorage: records } = await answer.json();
  await page.addInitScript((entries: Record<string, string>) => {
    // Once only: a reload must find what the app itself has stored since.
    if (sessionStorage.getItem('seeded')) return;
    sessionStorage.setItem('seeded', 'yes');
    for (const [key, text] of Object.entries(entries)) localStorage.setItem(key, text);
  }, records);
  await page.goto(path);
}

/** Opens the app as a student who is signed in, and waits until it has started. */
export async function openInbox(page: Page): Promise<void> {
  await openSignedIn(page);
  await expect(page).toHaveURL('/inbox');
  await expect(page.getByTestId('appInit.screen')).toBeHidden();
}

/** Makes the backend answer chosen requests in another way. */
export const addRule = (page: Page, rule: object) =>
  page.request.post('/__dev/rules', { data: rule });

export type LoggedRequest = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  status: number | null;
};

/** What the app has asked the backend for at a path so far. */
export async function requestsTo(page: Page, path: string): Promise<LoggedRequest[]> {
  const answer = await page.request.get('/__dev/requests');
  const log: LoggedRequest[] = await answer.json();
  return log.filter((request) => request.path === path);
}
