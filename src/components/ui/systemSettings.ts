import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

/** One question and one subscription serve every component that follows the setting. */
function systemSetting(
  event: 'reduceMotionChanged' | 'reduceTransparencyChanged',
  // Not every platform has the question.
  query: (() => Promise<boolean>) | undefined,
) {
  let isOn = false;
  let stopFollowing = () => {};
  const listeners = new Set<() => void>();

  const store = (next: boolean) => {
    if (next === isOn) return;
    isOn = next;
    for (const listener of listeners) listener();
  };

  const subscribe = (listener: () => void) => {
    if (query && listeners.size === 0) {
      query().then(store, () => {});
      const subscription = AccessibilityInfo.addEventListener(event, store);
      stopFollowing = () => subscription?.remove();
    }
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
      if (listeners.size === 0) stopFollowing();
    };
  };

  return { subscribe, isOn: () => isOn };
}

const reduceMotion = systemSetting('reduceMotionChanged', AccessibilityInfo.isReduceMotionEnabled);
const reduceTransparency = systemSetting(
  'reduceTransparencyChanged',
  AccessibilityInfo.isReduceTransparencyEnabled,
);

export const useReduceMotion = () =>
  useSyncExternalStore(reduceMotion.subscribe, reduceMotion.isOn);

export const useReduceTransparency = () =>
  useSyncExternalStore(reduceTransparency.subscribe, reduceTransparency.isOn);
