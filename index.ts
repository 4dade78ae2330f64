// Crash reporting comes first: what fails while the rest is loading is reported too.
import '@/platform/crashReporting';
import { startApp } from '@/platform/start';

startApp(() => {
  require('expo-router/entry');
  require('@/services/notifications/cleverTapPush').registerCleverTapBackgroundHandler();
  require('@/api/devPrefsStore').syncForcedOffline();
}, ['/onboarding', '/phone-ask', '/academic-profile-confirmation', '/qa']);
