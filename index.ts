// Crash reporting comes first: what fails while the rest is loading is reported too.
import '@/platform/crashReporting';
import '@/platform/start';
import 'expo-router/entry';
import { registerCleverTapBackgroundHandler } from '@/services/notifications/cleverTapPush';
import { syncForcedOffline } from '@/store/devPrefsStore';

registerCleverTapBackgroundHandler();
syncForcedOffline();
