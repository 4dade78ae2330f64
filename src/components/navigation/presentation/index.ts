import type { Presentation } from './types';

/** How a stack shows screens that cover the whole window. */
export const fullScreenModal: Presentation = { presentation: 'fullScreenModal' };
export const modal: Presentation = { presentation: 'modal' };
export const sheet: Presentation = { presentation: 'formSheet' };
/** For sheets that can't be left at times: the phone's own can always be dragged away. */
export const lockableSheet: Presentation = modal;
