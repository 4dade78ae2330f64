import type { Area } from './area';

const app = {
  appConfig: { name: '[DEFAULT]', automaticDataCollectionEnabled: true },
  options: { apiKey: 'key', appId: '1:1:android:1', projectId: 'phone', messagingSenderId: '1' },
};

export const push: Area = ({ launch, state }) => ({
  turbo: {
    NativeRNFBTurboApp: {
      getConstants: () => ({ NATIVE_FIREBASE_APPS: [app], FIREBASE_RAW_JSON: '{}' }),
    },
    NativeRNFBTurboMessaging: {
      hasPermission: async () => 0,
      getToken: async () => 'push-token',
      getInitialNotification: async () => launch.notification ?? null,
    },
    CleverTapReact: {
      createNotification: (data: object) => {
        state.notifications.push(data);
      },
    },
  },
});
