/** A phone's screen reader comes back to where it was by itself. */
export const useReturnFocus = (): void => {};
