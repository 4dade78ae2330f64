/**
 * Opens the next screen once the app has gone back: within one frame, the router would take both for
 * one step.
 */
export const afterGoingBack = (open: () => void): void => void requestAnimationFrame(open);
