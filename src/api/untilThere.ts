import { untilNextTry } from '@/utils/untilNextTry';
import { retryDelay } from './config';

/** Loads a piece of the app: without a connection it comes later, not never. */
export async function untilThere<Piece>(
  load: () => Piece | Promise<Piece>,
  onFailure?: (error: unknown) => void,
): Promise<Piece> {
  for (let failures = 0; ; failures += 1) {
    try {
      return await load();
    } catch (error) {
      onFailure?.(error);
      await untilNextTry(retryDelay(failures));
    }
  }
}
