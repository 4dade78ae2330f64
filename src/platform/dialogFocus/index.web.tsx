import { useLayoutEffect, useRef } from 'react';
import { tendDialog } from '@/platform/browser/dialogs';

/** Stands anywhere in a dialog and minds its name and the keyboard's focus. */
export function DialogFocus() {
  const marker = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const dialog = marker.current?.closest<HTMLElement>('[role="dialog"], [aria-modal]');
    return dialog ? tendDialog(dialog) : undefined;
  }, []);
  return <i ref={marker} hidden />;
}
