import type { IsDismissal } from './types';

/** The browser's sheet goes back when it is dragged away, for a press beside it and for Escape. */
export const isDismissal: IsDismissal = ({ type }) => type === 'GO_BACK';
