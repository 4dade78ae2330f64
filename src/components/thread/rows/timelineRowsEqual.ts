import { replaceEqualDeep } from '@tanstack/react-query';
import type { TimelineRow } from './timelineRows';

/** Of an answer that is being written, only the text counts. */
const shownBy = (row: TimelineRow) =>
  row.kind === 'assistant' && row.isStreaming ? { ...row, message: row.message.content } : row;

/** Rows are built anew for every render: a row is drawn again only when what it shows has changed. */
export function timelineRowsEqual(previous: TimelineRow, next: TimelineRow): boolean {
  const shown = shownBy(previous);
  return replaceEqualDeep(shown, shownBy(next)) === shown;
}
