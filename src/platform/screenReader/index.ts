import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import type { ScreenReader } from './types';

export const announce: ScreenReader['announce'] = (text) =>
  AccessibilityInfo.announceForAccessibility(text);

export const useAppearingNews: ScreenReader['useAppearingNews'] = () => {};

export const isScreenReaderEnabled: ScreenReader['isScreenReaderEnabled'] = () =>
  AccessibilityInfo.isScreenReaderEnabled();

export const useScreenReaderEnabled: ScreenReader['useScreenReaderEnabled'] = () => {
  const [enabled, setEnabled] = useState(false);
  useEffect(() => {
    let current = true;
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', (next) => {
      current = false;
      setEnabled(next);
    });
    isScreenReaderEnabled().then(
      (first) => current && setEnabled(first),
      () => {},
    );
    return () => {
      current = false;
      subscription.remove();
    };
  }, []);
  return enabled;
};

export const focusOn: ScreenReader['focusOn'] = ({ current }) => {
  if (current) AccessibilityInfo.sendAccessibilityEvent(current, 'focus');
};
