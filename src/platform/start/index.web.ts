// Escape goes back from the first screen on, whether or not one has asked for the key.
import '@/platform/hardwareBack';
// A screen reader watches only what was on the page before its text came.
import '@/platform/screenReader';
import { registerTestHandleOnDemand } from '@/platform/testHandle/index.web';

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

// Browser tests may steer an outside service before the app has had a use for it.
for (const [name, load] of Object.entries(standIns)) registerTestHandleOnDemand(name, load);
