import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isIOS } from '@/platform/platformFacts';

/** Whether the system keeps a region at a side of the window (a landscape window on iOS). */
export function useSystemSideBarRegion(): boolean {
  const { top, left, right } = useSafeAreaInsets();
  return isIOS && top === 0 && (left > 0 || right > 0);
}
