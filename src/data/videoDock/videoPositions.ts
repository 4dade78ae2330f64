import type { PersistStorage } from 'zustand/middleware';
import type { TextStorage } from '@/utils/storage';

/** Resume positions in whole seconds by video id, in the order in which each was first saved. */
export type Positions = Record<string, number>;

export const noPositions: Positions = {};

const MAX_POSITIONS = 50;

export function withPosition(positions: Positions, videoId: string, seconds: number): Positions {
  const entries = Object.entries({ ...positions, [videoId]: Math.floor(seconds) });
  return Object.fromEntries(entries.slice(-MAX_POSITIONS));
}

function readPositions(text: string | null | undefined): Positions | null {
  try {
    const positions: unknown = JSON.parse(text ?? 'null')?.state?.positions;
    if (typeof positions !== 'object' || positions === null) return null;
    return Object.values(positions).every(Number.isFinite) ? (positions as Positions) : null;
  } catch {
    return null;
  }
}

/** Writes only when a position changed: the dock's store changes on every layout. */
export function positionStorage(
  storage: () => TextStorage | null,
): PersistStorage<{ positions: Positions }> {
  let written: Positions | undefined = noPositions;
  return {
    getItem: (name) => {
      const positions = readPositions(storage()?.getItem(name));
      return positions && { state: { positions }, version: 0 };
    },
    setItem: (name, value) => {
      if (value.state.positions === written) return;
      written = value.state.positions;
      storage()?.setItem(name, JSON.stringify(value));
    },
    removeItem: (name) => storage()?.removeItem(name),
  };
}
