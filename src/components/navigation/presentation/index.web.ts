import type { Presentation } from './types';

/** The browser draws a modal as a sheet without a header, so these are ordinary screens there. */
export const fullScreenModal: Presentation = {};
export const modal: Presentation = {};
/** The browser's sheets stay where they are when their screen is locked. */
export const lockableSheet: Presentation = { presentation: 'formSheet' };
