import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { dockOccupiedHeight } from './geometry';
import { useVideoDockSeams } from './seams';

/** The bottom space that a docked video takes. */
export function useVideoDockSpace(): number {
  const { bottom } = useSafeAreaInsets();
  const isDocked = useVideoDockStore((state) => state.mode === 'docked');
  return isDocked ? dockOccupiedHeight(bottom) : 0;
}

/** The same space for what lies under presented screens, which cover the dock too. */
export function useVideoDockReservation(): number {
  const space = useVideoDockSpace();
  return useVideoDockSeams().presentationAbove ? 0 : space;
}
