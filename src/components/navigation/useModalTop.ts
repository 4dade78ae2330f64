import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isIOS } from '@/platform/platformFacts';

/** What a modal screen keeps free at its top: on iOS it begins below the phone's status bar. */
export function useModalTop(): number {
  const { top } = useSafeAreaInsets();
  return isIOS ? 0 : top;
}
