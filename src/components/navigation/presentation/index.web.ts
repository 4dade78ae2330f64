import type { Presentation } from './types';

/** The browser draws a modal as a sheet without a header, so these are ordinary screens there. */
export const fullScreenModal: Presentation = {};
export const modal: Presentation = {};
