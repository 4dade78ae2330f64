import { isPad } from '@/platform/platformFacts';

export const TAB_BAR_HEIGHT = 66;
const TAB_BAR_GAP = 8;

/** Bottom space that content and overlays keep free for the new-chat button on its routes. */
export const COMPOSE_FAB_CLEARANCE = 68;
export const COMPOSE_FAB_GAP = 12;

/** The bottom space the tab bar occupies, the system's inset included. */
export function tabBarSpace(bottomInset: number): number {
  return TAB_BAR_HEIGHT + bottomInset + TAB_BAR_GAP;
}

/** The new-chat button floats everywhere but on an iPad, where it sits in the header. */
export const useComposeFab = (): boolean => !isPad;
export const useHeaderComposeSlot = (): boolean => isPad;

export function isComposeFabRoute(pathname: string, usesSplitInbox: boolean): boolean {
  return pathname === '/more/inbox' || (pathname === '/inbox' && !usesSplitInbox);
}
