import { useEffect, useReducer } from 'react';
import { Settings } from 'react-native';
import type { UseUserDefaults } from './types';

export const useUserDefaults: UseUserDefaults = (...keys) => {
  const [, readAgain] = useReducer((count: number) => count + 1, 0);
  const watched = keys.join('\n');
  useEffect(() => {
    const watch = Settings.watchKeys(watched.split('\n'), readAgain);
    return () => Settings.clearWatch(watch);
  }, [watched]);
  return keys.map((key) => Settings.get(key));
};
