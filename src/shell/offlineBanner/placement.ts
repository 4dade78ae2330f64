import { tabBarSpace } from '@/components/navigation/tabRoot/tabBarGeometry';
import type { OfflineBannerVariant } from './offlineBannerLayout';

const PILL_GAP = 8;

/** A pill above the tab bar; a strip along the bottom edge everywhere else. */
export function offlineBannerVariantFor(
  segments: readonly string[],
  usesSplitInbox: boolean,
): OfflineBannerVariant {
  if (segments[1] !== '(tabs)') return 'strip';
  const isInboxRoot = segments.length === 3 && segments[2] === 'inbox';
  return usesSplitInbox && isInboxRoot ? 'strip' : 'pill';
}

interface RestingPlace {
  variant: OfflineBannerVariant;
  /** The bottom space of a docked video. */
  dockSpace: number;
  /** The window's bottom safe-area inset. */
  windowBottom: number;
}

/** How far the banner's lower edge stands above the window's. */
export function offlineBannerRestingBottom({
  variant,
  dockSpace,
  windowBottom,
}: RestingPlace): number {
  if (variant === 'strip') return dockSpace;
  return dockSpace + tabBarSpace(windowBottom) + PILL_GAP;
}
