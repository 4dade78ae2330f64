/**
 * Sorts a file by the part of its media type before the slash; a missing or unlisted kind counts
 * as unknown.
 */
export type MediaCategory = 'image' | 'video' | 'audio' | 'document' | 'unknown';

const CATEGORY_BY_KIND = new Map<string, MediaCategory>([
  ['image', 'image'],
  ['video', 'video'],
  ['audio', 'audio'],
  ['application', 'document'],
  ['text', 'document'],
]);

export const getMediaCategory = ({ mediaType = '' }: { mediaType?: string }): MediaCategory =>
  CATEGORY_BY_KIND.get(mediaType.slice(0, mediaType.indexOf('/'))) ?? 'unknown';
