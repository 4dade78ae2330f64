import { useEffect, useEffectEvent, useRef } from 'react';
import { isRealKey } from '../browser/realKey';
import type { KeyCommands } from './types';

/** Gives what tells whether the student writes on a keyboard that takes no room on the screen. */
export function useHasRealKeyboard(): () => boolean {
  const isReal = useRef<boolean>(null);
  useEffect(() => {
    const listener = (event: KeyboardEvent) => {
      isReal.current = isRealKey(event);
    };
    window.addEventListener('keydown', listener, true);
    return () => window.removeEventListener('keydown', listener, true);
  }, []);
  // Who has a mouse and has not typed yet has keys as well.
  return () => isReal.current ?? window.matchMedia('(pointer: fine)').matches;
}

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
