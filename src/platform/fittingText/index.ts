import type { RefCallback } from 'react';

/** The phone shrinks a text to its room by itself (`adjustsFontSizeToFit`). */
export const fittingText: RefCallback<unknown> | undefined = undefined;
