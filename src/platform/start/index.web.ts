import type { Addresses } from './types';

const standIns = {
  attribution: () => require('@/platform/attribution'),
  permissions: () => require('@/platform/permissions'),
  crm: () => require('@/platform/crm'),
  marketing: () => require('@/platform/marketingEvents'),
  files: () => require('@/platform/files'),
  legacySession: () => require('@/platform/legacySession'),
  push: () => require('@/platform/push'),
  identityProviders: () => require('@/platform/identityProviders'),
  productAnalytics: () => require('@/platform/productAnalytics'),
  messenger: () => require('@/platform/messenger'),
};

function prepareBrowser() {
  // Escape goes back from the first screen on, whether or not one has asked for the key.
  require('@/platform/hardwareBack');
  require('@/platform/browser/spaceKey');
  require('@/platform/browser/radioKeys');
  require('@/platform/browser/menuKeys');
  require('@/platform/browser/dialogs');
  require('@/platform/browser/routerHistory');
  // It has to hear of each step of the focus.
  require('@/platform/browser/focusHistory');
  // A screen reader watches only what was on the page before its text came.
  require('@/platform/screenReader');
  // Browser tests may steer an outside service before the app has had a use for it.
  const { registerTestHandleOnDemand } = require('@/platform/testHandle/index.web');
  for (const [name, load] of Object.entries(standIns)) registerTestHandleOnDemand(name, load);
}

/** A phone starts at the first page, but a page that is loaded again keeps its address. */
function leaveFlow(flows: string[]) {
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const isFreshVisit = visit?.type === 'navigate';
  const isInFlow = flows.some((path) => location.pathname.startsWith(path));
  if (isInFlow && !isFreshVisit) history.replaceState(null, '', '/');
}

function enter(entryAddress: Addresses['entryAddress']) {
  const entry = entryAddress(location.href);
  if (entry !== location.href) history.replaceState(null, '', entry);
}

/**
 * Starts the app once the script itself has ended. While it runs, the first error that any library
 * creates makes the browser read the whole bundle again, to tell where it came from.
 */
export const startApp = (load: () => void, { flows, entryAddress }: Addresses) =>
  queueMicrotask(() => {
    leaveFlow(flows);
    prepareBrowser();
    enter(entryAddress);
    load();
  });
