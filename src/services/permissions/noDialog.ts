/** A refusal of camera or photos that comes faster than this came without a system dialog. */
export const NO_DIALOG_ELAPSED_MS = 300;
