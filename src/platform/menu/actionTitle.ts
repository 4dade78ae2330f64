import type { MenuAction } from './types';

export const actionTitle = ({ title, description }: MenuAction): string =>
  description ? `${title} · ${description}` : title;
