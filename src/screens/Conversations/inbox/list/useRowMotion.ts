import { useEffect, useState } from 'react';
import { SLIDES_ROWS } from '@/components/ui/list';
import { ROW_SLIDE_MS } from '@/components/ui/list/types';

type Identified = { id: string };

type Place<Item> = { item: Item; index: number };

export type RowPhase = 'entering' | 'leaving';

type RowMotion<Item> = Place<Item> & { phase: RowPhase };

/** The one item that the longer list has more, when all others are the same. */
function findExtra<Item extends Identified>(
  longer: readonly Item[],
  shorter: readonly Item[],
): Place<Item> | undefined {
  if (longer.length !== shorter.length + 1) return undefined;
  const index = longer.findIndex(({ id }, place) => id !== shorter[place]?.id);
  const item = longer[index];
  const isRestSame = shorter
    .slice(index)
    .every(({ id }, place) => id === longer[index + place + 1]?.id);
  return item && isRestSame ? { item, index } : undefined;
}

function findMotion<Item extends Identified>(
  before: readonly Item[],
  after: readonly Item[],
): RowMotion<Item> | undefined {
  const left = findExtra(before, after);
  if (left) return { ...left, phase: 'leaving' };
  const came = findExtra(after, before);
  return came && { ...came, phase: 'entering' };
}

const isUnderWay = <Item extends Identified>(motion: RowMotion<Item>, items: readonly Item[]) =>
  items.some(({ id }) => id === motion.item.id) === (motion.phase === 'entering');

/** A list's rows, with the one that has just left it for as long as it takes to fade. */
export function useRowMotion<Item extends Identified>(items: readonly Item[]) {
  const [shown, setShown] = useState<{ items: readonly Item[]; motion?: RowMotion<Item> }>({
    items,
  });
  const { motion } = shown;
  if (SLIDES_ROWS && shown.items !== items) {
    const last = motion && isUnderWay(motion, items) ? motion : undefined;
    setShown({ items, motion: findMotion(shown.items, items) ?? last });
  }
  useEffect(() => {
    if (!motion) return;
    const timer = setTimeout(() => setShown(({ items }) => ({ items })), ROW_SLIDE_MS);
    return () => clearTimeout(timer);
  }, [motion]);

  const rows =
    motion?.phase === 'leaving' && isUnderWay(motion, items)
      ? [...items.slice(0, motion.index), motion.item, ...items.slice(motion.index)]
      : items;
  return { rows, motion };
}
