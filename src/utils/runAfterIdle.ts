import { requestIdle } from '@/platform/idle';

/** Runs the function at the next idle moment of the script thread, unless cancelled before. */
export function runAfterIdle(run: () => void): { cancel: () => void } {
  return { cancel: requestIdle(run) };
}
