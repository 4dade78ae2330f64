import * as NativeSplash from 'expo-splash-screen';
import { useEffect } from 'react';

/** The launch cover shows the same mark, so the native splash may go once the navigator is there. */
export function useHideSplashOnNavReady(navKey: string | undefined): void {
  useEffect(() => {
    if (navKey) NativeSplash.hide();
  }, [navKey]);
}
