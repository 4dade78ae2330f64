import type { KeyCommands } from './types';

/** Whether the student writes on a keyboard that takes no room on the screen. */
export const hasRealKeyboard = (): boolean => false;

/** Phones have gestures and the screen reader's actions instead. */
export const useKeyCommands = (_commands: KeyCommands): void => {};
