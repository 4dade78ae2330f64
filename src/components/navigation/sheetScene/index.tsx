import type { ReactNode } from 'react';

/** Around the content of a sheet or modal that acts when it is closed. */
export const SheetScene = ({ children }: { children: ReactNode }): ReactNode => children;
