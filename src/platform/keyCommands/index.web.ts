import { useEffect, useEffectEvent } from 'react';
import type { KeyCommands } from './types';

/** The browser doesn't say so, but who has a mouse has keys as well. */
export const hasRealKeyboard = (): boolean =>
  window.matchMedia('(hover: hover) and (pointer: fine)').matches;

/** Lets the keyboard do what gestures do, wherever the focus is, while the calling component shows. */
export function useKeyCommands(commands: KeyCommands): void {
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const command = commands[event.key];
    if (!command || event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey)
      return;
    event.preventDefault();
    command();
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => onKeyDown(event);
    window.addEventListener('keydown', listener);
    return () => window.removeEventListener('keydown', listener);
  }, []);
}
