import { Logger } from '@/utils/logger';
import { settleWithin } from '@/utils/settleWithin';

/** A service that fails or hangs must not keep the student signed in. */
export async function tryWithin(
  step: Promise<unknown>,
  boundMs: number,
  name: string,
): Promise<void> {
  try {
    const { timedOut } = await settleWithin(step, boundMs, name);
    if (timedOut) Logger.warn(`${name} did not settle, continuing`);
  } catch (error) {
    Logger.warn(`${name} failed (non-fatal):`, error);
  }
}
