import type { ReactNode } from 'react';

/** On Android, what is drawn after the screens lies above them. */
export const AboveScreens = ({ children }: { children: ReactNode }): ReactNode => children;
