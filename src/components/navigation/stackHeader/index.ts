import type { StackHeaderOptions } from './types';

/** Screen options that say who draws a stack's header. The phone draws its own. */
export const stackHeader: StackHeaderOptions = {};
