import type { CaretAfterEdit } from '@/platform/textCaret';

const countDigits = (text: string) => text.match(/[\d+]/g)?.length ?? 0;

/**
 * What an edit of a grouped number means, and how many digits stand behind the caret then. A
 * deleted space would come back at once: the digit beside the caret goes in its place.
 */
export function readGroupedEdit(
  shown: string,
  typed: string,
  { position, tookWhatFollowed }: CaretAfterEdit,
): { text: string; digitsBehind: number } {
  let before = typed.slice(0, position);
  let behind = typed.slice(position);
  const isSpaceDeleted =
    typed.length === shown.length - 1 && countDigits(typed) === countDigits(shown);
  if (isSpaceDeleted && tookWhatFollowed) behind = behind.replace(/\d/, '');
  else if (isSpaceDeleted) before = before.replace(/\d(?=\D*$)/, '');
  return { text: before + behind, digitsBehind: countDigits(behind) };
}

/** The place directly behind a digit that has so many digits behind it. */
export function placeWithBehind(shown: string, digitsBehind: number): number {
  if (digitsBehind === 0) return shown.length;
  let position = shown.length;
  while (position > 0 && countDigits(shown.slice(position - 1)) <= digitsBehind) position -= 1;
  return position;
}
