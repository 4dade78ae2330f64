import type { RenderKeyboardRoom } from './types';

/** A browser makes the page smaller itself. */
export const renderKeyboardRoom: RenderKeyboardRoom = () => undefined;
