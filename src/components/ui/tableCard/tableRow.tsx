import type { ReactNode } from 'react';
import { View } from 'react-native';

export const ROW_CLASS = 'border-border flex-row items-center gap-3';

/** Where a pressable row has its chevron; the other rows keep the room, so that columns line up. */
export function RowEnd({ children }: { children?: ReactNode }) {
  return (
    <View aria-hidden className="w-4 shrink-0">
      {children}
    </View>
  );
}
