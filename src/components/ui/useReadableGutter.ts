import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

const READABLE_WIDTH = 768;

export const computeReadableGutter = (
  availableWidth: number,
  minimumGutter: number,
  readableWidth = READABLE_WIDTH,
): number => Math.max(minimumGutter, (availableWidth - readableWidth) / 2);

/** The padding at both sides that keeps lines readable in a wide window. */
export function useReadableGutter(minimumGutter: number, readableWidth?: number): number {
  const { width } = useWindowDimensions();
  const { left, right } = useSafeAreaInsets();
  return computeReadableGutter(width - left - right, minimumGutter, readableWidth);
}
