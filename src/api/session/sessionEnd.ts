import type { StoreApi } from 'zustand';
import { Logger } from '@/utils/logger';

const registered = new Map<string, () => void>();

/**
 * Has something of the student's in memory emptied whenever a session ends, however it ends. Called
 * in the file that holds it. What lies on the device goes into `studentStorage` or a student's
 * folder instead: those are emptied as a whole, also where this run has not loaded their owner.
 */
export function onSessionEnd(name: string, empty: () => void): void {
  registered.set(name, empty);
}

/** Returns a store to its first state whenever a session ends. */
export function emptiedWithSession<State>(name: string, store: StoreApi<State>): void {
  onSessionEnd(name, () => store.setState(store.getInitialState(), true));
}

/** Never fails: what can't be emptied is reported, and the rest still is. */
export function runSafely(steps: Iterable<() => void>): void {
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      Logger.error('A step of ending the session failed:', error);
    }
  }
}

/** Empties all that has registered. Called by the end of a session alone. */
export const emptyRegistered = () => runSafely(registered.values());
