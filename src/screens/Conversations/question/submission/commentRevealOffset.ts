/**
 * The scroll offset that brings the end of the comment's section above the keyboard; null when the
 * text box and what stands below it are higher than the room that is left.
 */
export function commentRevealOffset(
  section: { y: number; height: number },
  boxY: number,
  room: number,
): number | null {
  if (section.height - boxY > room) return null;
  return Math.max(0, section.y + section.height - room);
}
