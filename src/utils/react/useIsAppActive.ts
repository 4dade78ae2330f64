import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function subscribe(onChange: () => void): () => void {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}

const isActive = () => AppState.currentState === 'active';

/** Whether the app is in front of the student. */
export const useIsAppActive = (): boolean => useSyncExternalStore(subscribe, isActive, isActive);
