import type { KeyCommands } from './types';

const never = () => false;

/** Gives what tells whether the student writes on a keyboard that takes no room on the screen. */
export const useHasRealKeyboard = (): (() => boolean) => never;

/** Phones have gestures and the screen reader's actions instead. */
export const useKeyCommands = (_commands: KeyCommands): void => {};
