import type { KeyCommands } from './types';

/** Phones have gestures and the screen reader's actions instead. */
export const useKeyCommands = (_commands: KeyCommands): void => {};
