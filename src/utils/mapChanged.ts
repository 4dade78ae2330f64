/**
 * Like `map`, but gives the very same list when nothing in it changed. What holds such lists is
 * compared by identity: by rows on the screen, and by whoever writes them to the device.
 */
export function mapChanged<Item>(
  items: readonly Item[],
  change: (item: Item, index: number) => Item,
): Item[] {
  let isChanged = false;
  const changed = items.map((item, index) => {
    const next = change(item, index);
    if (next !== item) isChanged = true;
    return next;
  });
  return isChanged ? changed : (items as Item[]);
}

/** Like `filter`, but gives the very same list when all are kept. */
export function filterChanged<Item>(items: readonly Item[], keep: (item: Item) => boolean): Item[] {
  return items.every(keep) ? (items as Item[]) : items.filter(keep);
}
