import { type QueryStateFlags, resolveQueryScreenState } from '@/components/ui/queryState';
import type { LevelState } from '@/data/learning/ancestry';

/** What the screen of a video or a test shows. */
export type LeafState = 'unreachable' | 'notFound' | 'error' | 'loading' | 'default';

type LeafFlags = Omit<QueryStateFlags, 'isEmpty' | 'keepDataOnError'> & {
  /** The server knows no such item. */
  isNotFound?: boolean;
};

/** What is there stays on the screen, unless it turns out to be none of the student's. */
export function resolveLeafState(
  level: LevelState,
  { isNotFound = false, ...flags }: LeafFlags,
): LeafState {
  if (level === 'unavailable') return 'unreachable';
  if (isNotFound && !flags.hasData) return 'notFound';
  if (level === 'error' && !flags.hasData) return 'error';
  const state = resolveQueryScreenState({ ...flags, keepDataOnError: true });
  if (state === 'loading') return 'loading';
  if (state !== 'default') return 'error';
  return level === 'loading' ? 'loading' : 'default';
}
