import { createContext, use } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useVideoDockStore } from '@/store/videoDockStore';

/** Height of the docked bar's row, above the bottom inset. */
export const DOCK_HEIGHT = 68;

export const dockOccupiedHeight = (bottomInset: number): number => DOCK_HEIGHT + bottomInset;

/** Whether a presented screen covers the app's screens; the dock's host tells what it holds. */
export const PresentationAboveDock = createContext(false);

/** The bottom space that a docked video takes. */
export function useVideoDockSpace(): number {
  const { bottom } = useSafeAreaInsets();
  const isDocked = useVideoDockStore((state) => state.mode === 'docked');
  return isDocked ? dockOccupiedHeight(bottom) : 0;
}

/** The same space for what lies under presented screens, which cover the dock too. */
export function useVideoDockReservation(): number {
  const space = useVideoDockSpace();
  return use(PresentationAboveDock) ? 0 : space;
}
