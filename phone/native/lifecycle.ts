import type { Area } from './area';

/** What starts the app, and whether it is in front. */
export const lifecycle: Area = ({ launch, state }) => ({
  turbo: {
    AppState: { getConstants: () => ({ initialAppState: 'active' }) },
    DeviceEventManager: {
      invokeDefaultBackPressHandler: () => {
        state.isInBackground = true;
      },
    },
    HeadlessJsTaskSupport: {
      notifyTaskFinished: (task: number) => {
        state.finishedTasks.add(task);
      },
    },
    IntentAndroid: { getInitialURL: async () => launch.link ?? null },
  },
  expo: {
    AppLifecycle: { isInBackground: () => state.isInBackground },
    ExpoLinking: { getLinkingURL: () => launch.link ?? null },
  },
});
