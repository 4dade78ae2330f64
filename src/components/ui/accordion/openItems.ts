export interface OpenItemsRule {
  type: 'single' | 'multiple';
  /** Lets the one open item of a "single" accordion be closed. */
  collapsible?: boolean;
}

/** Which items are open after a press on one of them. */
export function toggleItem(
  open: readonly string[],
  item: string,
  { type, collapsible = false }: OpenItemsRule,
): readonly string[] {
  if (!open.includes(item)) return type === 'multiple' ? [...open, item] : [item];
  if (type === 'single' && !collapsible) return open;
  return open.filter((value) => value !== item);
}
