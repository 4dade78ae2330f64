import { usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

const DOUBLE_TAP_MS = 300;

/**
 * Lies over a stack of steps and takes the second tap of a double tap on "Continue": it would
 * answer a question that the student has not seen yet. The press guard counts from the first tap;
 * a step may take longer than that to come.
 */
export function DoubleTapGuard() {
  const path = usePathname();
  const [settledPath, setSettledPath] = useState(path);
  useEffect(() => {
    const timer = setTimeout(() => setSettledPath(path), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [path]);
  return path === settledPath ? null : (
    <View aria-hidden className="pointer-events-auto absolute inset-0" />
  );
}
