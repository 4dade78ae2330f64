import { type ReactNode, useMemo } from 'react';
import {
  SafeAreaInsetsContext,
  SafeAreaView,
  useSafeAreaInsets,
} from 'react-native-safe-area-context';
import { useVideoDockReservation } from '@/components/media/videoDock/dockSpace';
import { isIOS } from '@/platform/platformFacts';
import {
  navigatorInsetsFor,
  offlineStripHeight,
  offlineStripReserveFor,
  useOfflineBannerLayout,
} from '@/shell/offlineBanner/offlineBannerLayout';
import { useSystemSideBarRegion } from '@/utils/react/useSystemSideBarRegion';
import { isFullHeightSheetRoute } from './presentedRoutes';

const platform = isIOS ? 'ios' : 'android';

interface NavigatorViewProps {
  segments: readonly string[];
  isHidden: boolean;
  children: ReactNode;
}

/**
 * Leaves room for the offline strip, and hides from screen readers what an overlay covers. The
 * screens keep nothing free at the bottom where the strip or a docked video stands already.
 */
export function NavigatorView({ segments, isHidden, children }: NavigatorViewProps) {
  const hasSideBar = useSystemSideBarRegion();
  const insets = useSafeAreaInsets();
  const stripHeight = useOfflineBannerLayout(offlineStripHeight);
  const dockSpace = useVideoDockReservation();
  const isSheet = isFullHeightSheetRoute(segments);
  const paddingBottom = offlineStripReserveFor(stripHeight, isSheet, platform);
  const innerInsets = useMemo(
    () =>
      navigatorInsetsFor(
        insets,
        paddingBottom + dockSpace,
        platform,
        isSheet ? { stripHeight } : null,
      ),
    [insets, paddingBottom, dockSpace, isSheet, stripHeight],
  );

  return (
    <SafeAreaView
      edges={hasSideBar ? [] : ['left', 'right']}
      role="main"
      aria-hidden={isHidden}
      importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
      className="bg-background flex-1"
      style={{ paddingBottom }}
    >
      <SafeAreaInsetsContext value={innerInsets}>{children}</SafeAreaInsetsContext>
    </SafeAreaView>
  );
}
