/** Opens the next screen behind a step back. A phone shows both as one move. */
export const afterGoingBack = (open: () => void): void => open();
