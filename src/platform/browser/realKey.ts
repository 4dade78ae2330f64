/** Keys that are drawn on the screen have no code. */
export const isRealKey = ({ code }: Pick<KeyboardEvent, 'code'>): boolean => Boolean(code);
