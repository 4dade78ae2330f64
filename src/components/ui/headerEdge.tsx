import { View } from 'react-native';
import { isAndroid } from '@/platform/platformFacts';
import { TestIDs } from './testIds';

/** The line under the system's header bar, which Android does not draw. */
export function NativeHeaderEdge({ visible }: { visible: boolean }) {
  if (!isAndroid || !visible) return null;
  return (
    <View
      aria-hidden
      pointerEvents="none"
      testID={TestIDs.nativeHeader.edge}
      className="bg-border-subtle absolute inset-x-0 top-0 z-10 h-px"
    />
  );
}
