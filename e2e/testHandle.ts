import type { Page } from '@playwright/test';

/** Calls what a module of the app has registered for tests, as `window.tovrin.<module>.<name>`. */
export const callTestHandle = (page: Page, module: string, name: string, ...args: unknown[]) =>
  page.evaluate(
    ({ module, name, args }) => {
      const call: ((...args: never[]) => unknown) | undefined = window.tovrin?.[module]?.[name];
      if (!call) throw new Error(`The app has registered no ${module}.${name}`);
      return call(...(args as never[]));
    },
    { module, name, args },
  );
