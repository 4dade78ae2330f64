import { AppState, DeviceEventEmitter } from 'react-native';

export type LifecyclePhase = 'background' | 'foreground';

const LIFECYCLE_EVENT = 'vyoAppLifecycle';

let isBridged = false;

/** No native module sends the event yet, so the app state stands in for it. */
function bridgeAppState(): void {
  if (isBridged) return;
  isBridged = true;
  AppState.addEventListener('change', (state) => {
    if (state === 'background') DeviceEventEmitter.emit(LIFECYCLE_EVENT, 'background');
    if (state === 'active') DeviceEventEmitter.emit(LIFECYCLE_EVENT, 'foreground');
  });
}

/** Calls back on every lifecycle event, repeated ones included. */
export function subscribeLifecycleEvents(listener: (phase: LifecyclePhase) => void): () => void {
  bridgeAppState();
  const subscription = DeviceEventEmitter.addListener(LIFECYCLE_EVENT, (payload: unknown) => {
    if (payload === 'background' || payload === 'foreground') listener(payload);
  });
  return () => subscription.remove();
}

export function isAppInBackground(): boolean {
  return AppState.currentState === 'background';
}
