/**
 * Whether the shared player plays, as last heard. Read at the moment of a decision; nobody is told
 * when it changes.
 */
export const playbackState = { isPlaying: false };
