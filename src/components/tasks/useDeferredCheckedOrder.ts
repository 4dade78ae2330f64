import { useLayoutEffect, useState } from 'react';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

interface Checkable {
  id: string;
  checked?: boolean;
}

type Order = readonly string[];

const idsOf = (items: readonly Checkable[]): Order => items.map(({ id }) => id);

const completedLast = (items: readonly Checkable[]): Order => [
  ...idsOf(items.filter(({ checked }) => !checked)),
  ...idsOf(items.filter(({ checked }) => checked)),
];

/** Keeps the list itself where nothing has moved, so that nothing is drawn again. */
const moved = (current: Order, next: Order): Order =>
  current.length === next.length && current.every((id, place) => id === next[place])
    ? current
    : next;

/** What is gone leaves at once, what is new comes last; everything else stays where it is. */
function withoutMoving(current: Order, ids: Order): Order {
  const staying = current.filter((id) => ids.includes(id));
  return [...staying, ...ids.filter((id) => !staying.includes(id))];
}

/**
 * The items with the completed ones last. One that changes while it is on screen keeps its place
 * for the delay, so that the student sees what became of it.
 */
export function useDeferredCheckedOrder<Item extends Checkable>(
  items: readonly Item[],
  delayMs: number,
  sortsCompletedLast: boolean,
): Item[] {
  const [order, setOrder] = useState(() =>
    sortsCompletedLast ? completedLast(items) : idsOf(items),
  );
  const latest = useSyncedRef({ items, order });
  const arrangement = items.map(({ id, checked }) => `${id} ${checked === true}`).join('\n');

  // biome-ignore lint/correctness/useExhaustiveDependencies: other changes of the items move nothing
  useLayoutEffect(() => {
    const shown = latest.current.order;
    const ids = idsOf(latest.current.items);
    const target = sortsCompletedLast ? completedLast(latest.current.items) : ids;
    const isNewList = !shown.some((id) => ids.includes(id));
    if (!sortsCompletedLast || isNewList) {
      setOrder((current) => moved(current, target));
      return undefined;
    }
    setOrder((current) => moved(current, withoutMoving(current, ids)));
    const timer = setTimeout(() => setOrder((current) => moved(current, target)), delayMs);
    return () => clearTimeout(timer);
  }, [arrangement, delayMs, sortsCompletedLast, latest]);

  const byId = new Map(items.map((item) => [item.id, item]));
  return order.flatMap((id) => byId.get(id) ?? []);
}
