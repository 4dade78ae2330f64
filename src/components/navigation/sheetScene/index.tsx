import type { ReactNode } from 'react';

/** The content of a screen that is shown as a sheet or modal. */
export const SheetScene = ({ children }: { children: ReactNode }): ReactNode => children;
