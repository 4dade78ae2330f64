import type { Presentation } from './types';

/** How a stack shows screens that cover the whole window. */
export const fullScreenModal: Presentation = { presentation: 'fullScreenModal' };
export const modal: Presentation = { presentation: 'modal' };
