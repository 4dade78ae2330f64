import { type NativeModule, requireOptionalNativeModule } from 'expo';
import { AppState, DeviceEventEmitter } from 'react-native';

export type LifecyclePhase = 'background' | 'foreground';

type Events = { onPhaseChange: (event: { phase: LifecyclePhase }) => void };

/** The app's own module. React Native says "background" beneath a permission question as well. */
declare class AppLifecycleModule extends NativeModule<Events> {
  isInBackground(): boolean;
}

const LIFECYCLE_EVENT = 'vyoAppLifecycle';

const module = requireOptionalNativeModule<AppLifecycleModule>('AppLifecycle');

const announce = (phase: LifecyclePhase) => DeviceEventEmitter.emit(LIFECYCLE_EVENT, phase);

let isBridged = false;

function bridge(): void {
  if (isBridged) return;
  isBridged = true;
  if (module) {
    module.addListener('onPhaseChange', ({ phase }) => announce(phase));
    return;
  }
  AppState.addEventListener('change', (state) => {
    if (state === 'background') announce('background');
    if (state === 'active') announce('foreground');
  });
}

/** Calls back on every lifecycle event, repeated ones included. */
export function subscribeLifecycleEvents(listener: (phase: LifecyclePhase) => void): () => void {
  bridge();
  const subscription = DeviceEventEmitter.addListener(LIFECYCLE_EVENT, (payload: unknown) => {
    if (payload === 'background' || payload === 'foreground') listener(payload);
  });
  return () => subscription.remove();
}

export const isAppInBackground = (): boolean =>
  module ? module.isInBackground() : AppState.currentState === 'background';
