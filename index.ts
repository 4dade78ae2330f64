// Crash reporting comes first: what fails while the rest is loading is reported too.
import '@/platform/crashReporting';
import { startApp } from '@/platform/start';

startApp(
  () => {
    require('expo-router/entry');
    require('@/services/notifications/cleverTapPush').registerCleverTapBackgroundHandler();
    // Written so that the bundler leaves it out of a production release.
    if (process.env.EXPO_PUBLIC_APP_VARIANT !== 'production') {
      require('@/services/updates/devMenuItem').registerOtaDevMenuItem();
    }
    require('@/api/devPrefsStore').syncForcedOffline();
  },
  {
    flows: ['/onboarding', '/phone-ask', '/academic-profile-confirmation', '/qa'],
    entryAddress: (address) => require('@/shell/links/entryAddress').entryAddress(address),
  },
);
