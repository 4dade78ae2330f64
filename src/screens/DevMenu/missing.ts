/** Stands for what is not known. */
export const MISSING = '—';
