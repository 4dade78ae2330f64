import { NativeEventEmitter, NativeModules, Platform } from 'react-native';
import { hasNativeModule } from '@/platform/nativeModule';
import type { LoadMessenger, Messenger } from './types';

export type { Messenger, MessengerUser } from './types';

const APP_ID = process.env.EXPO_PUBLIC_INTERCOM_APP_ID;
const API_KEY = Platform.select({
  ios: process.env.EXPO_PUBLIC_INTERCOM_IOS_KEY,
  default: process.env.EXPO_PUBLIC_INTERCOM_ANDROID_KEY,
});

function connect(apiKey: string, appId: string): Messenger {
  const sdk: typeof import('@intercom/intercom-react-native') = require('@intercom/intercom-react-native');
  const intercom = sdk.default;

  let starting: Promise<unknown> | null = null;
  const started = () => {
    starting ??= intercom.initialize(apiKey, appId).catch((error: unknown) => {
      starting = null;
      throw error;
    });
    return starting;
  };
  const once =
    <Args extends unknown[], Result>(operation: (...args: Args) => Promise<Result>) =>
    async (...args: Args) => {
      await started();
      return operation(...args);
    };

  return {
    present: once(intercom.present),
    presentConversation: once((id: string) =>
      intercom.presentContent(sdk.IntercomContent.conversationWithConversationId(id)),
    ),
    logIn: once(intercom.loginUserWithUserAttributes),
    updateUser: once(intercom.updateUser),
    logOut: once(intercom.logout),
    isUserLoggedIn: once(intercom.isUserLoggedIn),
    fetchHelpCenterCollections: once(intercom.fetchHelpCenterCollections),
    getUnreadConversationCount: once(intercom.getUnreadConversationCount),
    sendPushToken: once(intercom.sendTokenToIntercom),
    onUnreadCountChange(listener) {
      const stopEvents = intercom.bootstrapEventListeners();
      const subscription = new NativeEventEmitter(NativeModules.IntercomEventEmitter).addListener(
        sdk.IntercomEvents.IntercomUnreadCountDidChange,
        listener,
      );
      return () => {
        subscription.remove();
        stopEvents();
      };
    },
  };
}

let messenger: Messenger | null | undefined;

export const loadMessenger: LoadMessenger = () => {
  if (messenger !== undefined) return messenger;
  messenger = null;
  if (!API_KEY || !APP_ID) return null;
  // The package reads its event emitter's constants while it loads.
  if (!hasNativeModule('IntercomModule') || !hasNativeModule('IntercomEventEmitter')) return null;
  try {
    messenger = connect(API_KEY, APP_ID);
  } catch {
    // Without the package the app has no support messenger.
  }
  return messenger;
};
