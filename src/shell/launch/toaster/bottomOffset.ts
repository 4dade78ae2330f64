import {
  COMPOSE_FAB_CLEARANCE,
  isComposeFabRoute,
  tabBarSpace,
} from '@/components/navigation/tabRoot/tabBarGeometry';
import {
  composeFabOfflineLift,
  type OfflineBannerLayout,
} from '@/shell/offlineBanner/offlineBannerLayout';
import { offlineBannerRestingBottom } from '@/shell/offlineBanner/placement';
import { isFullHeightSheetRoute } from '../presentedRoutes';

const TOAST_BOTTOM_LIFT = 8;

/** What the toasts share the bottom of the window with. */
export interface ToastSurroundings {
  segments: readonly string[];
  pathname: string;
  usesSplitInbox: boolean;
  /** The new-chat button floats over its screens, and has no place in their headers. */
  hasComposeFab: boolean;
  /** The window's bottom safe-area inset. */
  bottomInset: number;
  /** 0 while it is closed. */
  keyboardHeight: number;
  /** What stands at the foot of the screen itself, such as a chat's composer; 0 without it. */
  composerChrome: number;
  banner: OfflineBannerLayout;
  /** The docked video's. */
  dockSpace: number;
}

/** How far the lowest toast stands above the window's bottom edge. */
export function toastBottomOffset({
  segments,
  pathname,
  usesSplitInbox,
  hasComposeFab,
  bottomInset,
  keyboardHeight,
  composerChrome,
  banner,
  dockSpace,
}: ToastSurroundings): number {
  const hasTabBar = segments[1] === '(tabs)';
  const underComposer = hasTabBar && composerChrome > 0 ? tabBarSpace(bottomInset) : 0;

  if (keyboardHeight > 0) {
    const composerAboveKeyboard = Math.max(0, composerChrome - bottomInset);
    return keyboardHeight + composerAboveKeyboard + underComposer + TOAST_BOTTOM_LIFT;
  }

  const aboveFab =
    hasComposeFab && isComposeFabRoute(pathname, usesSplitInbox)
      ? COMPOSE_FAB_CLEARANCE + composeFabOfflineLift(banner)
      : 0;
  const aboveTabBar = hasTabBar ? tabBarSpace(bottomInset) + aboveFab : bottomInset;

  const liftedByStrip = banner.variant === 'strip' && !isFullHeightSheetRoute(segments);
  const aboveComposer = composerChrome + underComposer + (liftedByStrip ? banner.height : 0);

  const aboveBanner = banner.variant
    ? banner.height +
      offlineBannerRestingBottom({
        variant: banner.variant,
        dockSpace,
        windowBottom: bottomInset,
      })
    : 0;

  return Math.max(aboveTabBar, aboveComposer, aboveBanner) + TOAST_BOTTOM_LIFT;
}
