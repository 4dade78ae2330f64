/**
 * Within one frame the router would take both for one step, and what was closed would stay in the
 * browser's way back.
 */
export const afterGoingBack = (open: () => void): void => void requestAnimationFrame(open);
