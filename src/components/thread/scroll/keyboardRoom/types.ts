import type { ReactElement, RefObject } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import type { ListRef } from '@/components/ui/list';

export interface KeyboardRoomProps {
  listRef: RefObject<ListRef | null>;
  /** What lies between the list's lower edge and the open keyboard already. */
  keyboardOffset: number;
  viewportHeight: number;
  /** Where the content ends, -1 while that is unknown. */
  contentEnd: SharedValue<number>;
  /** Clear space below the content. */
  clearance: number;
  /** While it is true, the keyboard moves nothing. */
  freeze: SharedValue<boolean>;
}

/** The end of a list, with room for the keyboard. */
export type RenderKeyboardRoom = (props: KeyboardRoomProps) => ReactElement | undefined;
