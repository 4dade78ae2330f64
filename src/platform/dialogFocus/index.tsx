import type { ReactNode } from 'react';

/** A phone's screen reader goes into a dialog, and back, by itself. */
export const DialogFocus = (): ReactNode => null;
