import type { IsDismissal } from './types';

const BACK_PRESS_WINDOW_MS = 1000;

/** A sheet that was dragged away pops itself; the back key goes back. */
export const isDismissal: IsDismissal = ({ type, source }, routeKey, backPressedAt) =>
  (type === 'POP' && source === routeKey) ||
  (type === 'GO_BACK' && Date.now() - backPressedAt <= BACK_PRESS_WINDOW_MS);
