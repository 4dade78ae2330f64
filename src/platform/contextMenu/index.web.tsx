import type { MouseEvent } from 'react';
import { View } from 'react-native';
import type { ContextMenuAreaProps } from './types';

/** Hears the right mouse button, and with the focus in it the menu key and Shift+F10. */
export function ContextMenuArea({ onContextMenu, ...props }: ContextMenuAreaProps) {
  // A finger that rests on a button inside never gets here: the button keeps its long press.
  const handlers = onContextMenu && {
    onContextMenu: (event: MouseEvent) => {
      event.preventDefault();
      onContextMenu();
    },
  };
  return <View {...props} {...handlers} />;
}
