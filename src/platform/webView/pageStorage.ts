import { requireOptionalNativeModule } from 'expo';

const module = requireOptionalNativeModule<{ clear(): Promise<void> }>('PageStorage');

/** Removes the cookies and whatever else the pages shown in the app have stored. */
export function clearPageStorage(): void {
  // It fails on a phone without a web view, where no page can have been shown.
  module?.clear().catch(() => {});
}
