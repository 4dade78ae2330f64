import { useWindowDimensions } from 'react-native';
import { isAndroidTablet, isPad } from '@/platform/platformFacts';

/** Keeps a column as narrow in landscape as in portrait; phones have no such limit. */
export function useTabletColumnWidth(): number | undefined {
  const { width, height } = useWindowDimensions();
  return isPad || isAndroidTablet ? Math.min(width, height) : undefined;
}
