import type { Ref } from 'react';
import type { View, ViewProps } from 'react-native';

export interface ContextMenuAreaProps extends ViewProps {
  ref?: Ref<View>;
  /** A menu has been asked for with other means than a finger. */
  onContextMenu?: () => void;
}
