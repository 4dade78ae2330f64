import { AppState } from 'react-native';

/**
 * Calls back each time the app becomes active, also after the system's own dialogs; true when it
 * comes from the background. Returns the end of the subscription.
 */
export function onForeground(callback: (fromBackground: boolean) => void): () => void {
  let current = AppState.currentState;
  const subscription = AppState.addEventListener('change', (next) => {
    const previous = current;
    current = next;
    if (next === 'active' && previous !== 'active') callback(previous === 'background');
  });
  return () => subscription.remove();
}
