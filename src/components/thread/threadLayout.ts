import { Easing } from 'react-native-reanimated';
import { isIOS } from '@/platform/platformFacts';

/** Clear space below the last row of a conversation with the assistant. */
export const CHAT_BODY_BOTTOM_PADDING = 100;
export const CHAT_BODY_HORIZONTAL_PADDING = 16;
export const CHAT_TABLET_GUTTER = 20;
/** The column's width in a large window of a computer: longer lines are hard to read. */
export const CHAT_COMPUTER_COLUMN = 800;
/** This near to its end a thread counts as at the bottom and follows what is new. */
export const CHAT_BOTTOM_FOLLOW_THRESHOLD = 40;
/** This near to its start a thread asks for older messages. */
export const CHAT_TOP_BUFFER = 100;
/** The room below the composer: the bottom safe area, and some where there is none. */
export const roomBelowComposer = (safeArea: number): number => Math.max(safeArea, 10);
/** What stays of the bottom safe area between the composer and the open keyboard. */
export const KEYBOARD_OPEN_STUB = 2;
/** How long the keyboard moves, until the system has said it. */
export const KEYBOARD_DEFAULT_MS = 250;
/** The curve on which the keyboard moves, for everything that moves with it. */
export const KEYBOARD_EASING = Easing.bezier(
  0.19919472913616398,
  0.010644531250000006,
  0.27920937042459737,
  0.91025390625,
);
/** The place at the top of a thread where older messages load. */
export const OLDER_SLOT_HEIGHT = 52;
/** Only iOS lets a conversation scroll behind its header. */
export const CHAT_HEADER_TRANSPARENT = isIOS;
/** The surface that a thread's header stands on. */
export const THREAD_HEADER_SURFACE = isIOS ? 'transparent' : 'system';
