import type { RefObject } from 'react';
import { type ListRef, REPORTS_OWN_SCROLLS } from '@/components/ui/list';
import { isAndroid } from '@/platform/platformFacts';
import { Logger } from '@/utils/logger';
import type { TimelineRow } from '../rows/timelineRows';
import type { ScrollAuthorityEvent, ScrollCommand, ScrollToIndexCommand } from './authority';

export type TravelCommand = { index: number; viewOffset: number; afterSend: boolean };

/** What moves a list. */
export type ScrollMeans = {
  listRef: RefObject<ListRef | null>;
  rows: readonly TimelineRow[];
  /** How much of the list's height a question may take; unknown before the list is measured. */
  questionRoom?: number;
  /** Moves the list at the keyboard's pace; null when it can't. */
  driveTravel?: (command: TravelCommand) => Promise<unknown> | null;
  /** Moves the list to the end of its content and tells whether it got there; null when it can't. */
  driveCollapse?: () => Promise<boolean> | null;
};

type Outcome = ScrollAuthorityEvent | undefined;

function currentIndex(
  { index, forRowId }: ScrollToIndexCommand,
  rows: readonly TimelineRow[],
): number {
  if (forRowId === undefined) return index;
  const current = rows.findLastIndex(({ id }) => id === forRowId);
  if (current >= 0) return current;
  Logger.warn('[scroll-authority] Travel target left the thread — using the captured index', {
    forRowId,
    index,
  });
  return index;
}

async function travel(command: ScrollToIndexCommand, means: ScrollMeans, list: ListRef) {
  const { animated, afterSend = false } = command;
  const index = currentIndex(command, means.rows);
  // Of a question that is too long its end is shown: the answer would begin out of sight.
  const { questionRoom = Number.POSITIVE_INFINITY } = means;
  const size: number | undefined = list.getState().sizeAtIndex(index);
  const overhang = Math.max(0, (size ?? 0) - questionRoom);
  const viewOffset = command.viewOffset - overhang;
  const driven = animated ? means.driveTravel?.({ index, viewOffset, afterSend }) : null;
  try {
    await (driven ?? list.scrollToIndex({ index, viewOffset, viewPosition: 0, animated }));
  } catch (error) {
    if (driven) {
      Logger.warn('[scroll-authority] driven travel failed', { ...command, index }, error);
    } else {
      Logger.warn('[scroll-authority] scrollToIndex rejected', error);
    }
  }
  return undefined;
}

async function collapse(
  driven: Promise<boolean>,
  command: ScrollCommand,
  pinnedRowId: string,
): Promise<Outcome> {
  try {
    return { type: (await driven) ? 'RESERVE_COLLAPSED' : 'COLLAPSE_NOT_LANDED', pinnedRowId };
  } catch (error) {
    Logger.warn('[scroll-authority] reserve collapse failed', command, error);
  }
}

/** Only at the end of an animated scroll Android says that the list rests. */
const SETTLES_ANIMATED = isAndroid && REPORTS_OWN_SCROLLS;

/** Carries out a command. Gives what the authority has to hear of when it is over. */
export function runScrollCommand(
  command: ScrollCommand,
  means: ScrollMeans,
): Outcome | Promise<Outcome> {
  const list = means.listRef.current;
  if (!list) {
    Logger.warn('[scroll-authority] Command dropped — no list ref', command);
    return;
  }
  switch (command.kind) {
    case 'scroll-to-top':
      void list.scrollToOffset({ offset: 0, animated: false });
      return;
    case 'scroll-to-end':
      void list.scrollToEnd({
        animated: command.animated || (command.settle === true && SETTLES_ANIMATED),
      });
      return;
    case 'scroll-to-index':
      return travel(command, means, list);
    case 'collapse-reserve': {
      const driven = means.driveCollapse?.();
      if (driven) return collapse(driven, command, command.forRowId);
      Logger.warn('[scroll-authority] Collapse had no driver — retiring in place', command);
      return { type: 'RESERVE_COLLAPSED', pinnedRowId: command.forRowId };
    }
  }
}
