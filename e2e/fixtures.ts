import { test as base, expect, type Page } from '@playwright/test';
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
      const server = await startBackend({ port: 0, staticDir: 'dist/web', quiet: true });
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

export { expect, type Page };
