import type { Presentation } from './types';

/** The browser draws a modal as a sheet without a header, so these are ordinary screens there. */
export const fullScreenModal: Presentation = {};
export const modal: Presentation = {};
/**
 * The router would build its other kinds anew when the window becomes wide or narrow, and what was
 * typed in them would be gone. How sheets look is in `global.css`.
 */
export const sheet: Presentation = { presentation: 'transparentModal', gestureEnabled: true };
/** The browser's sheets stay where they are when their screen is locked. */
export const lockableSheet: Presentation = sheet;
