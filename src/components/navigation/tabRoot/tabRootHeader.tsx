import { HeaderHeightContext } from 'expo-router/react-navigation';
import { type ReactNode, use } from 'react';
import { type Edge, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useCSSVariable } from 'uniwind';
import {
  type HeaderOptions,
  type HeaderSearchOptions,
  type PageColorToken,
  trailingOptions,
  useNativeHeaderChrome,
} from '@/components/navigation/nativeHeader';
import type { HeaderTrailingConfig } from '@/components/ui/headerTrailing';
import { isIOS, isIOS17OrLater, isPad } from '@/platform/platformFacts';
import { useSystemSideBarRegion } from '@/utils/react/useSystemSideBarRegion';
import { ComposeHeaderButton } from './composeHeaderButton';
import { useHeldWhileBlurred, useSheetInsetCompensation } from './focusHold';
import { HostedInMoreContext } from './hostedInMore';
import { useHeaderComposeSlot } from './tabBarGeometry';

/** The title stands between the buttons; on iOS the content begins at the top of the window. */
export const TAB_ROOT_BAR_OPTIONS: HeaderOptions = {
  headerShown: true,
  headerBackVisible: false,
  headerTransparent: isIOS || undefined,
};

/** For a tab's root screen that is shown inside another tab's stack. */
export const HOSTED_BAR_OPTIONS: HeaderOptions = {
  headerBackVisible: true,
  headerBackButtonDisplayMode: 'minimal',
  headerLargeTitleEnabled: isIOS17OrLater,
};

const NO_EDGES: readonly Edge[] = [];
const SIDE_EDGES: readonly Edge[] = ['left', 'right'];

type TabRootGeometry = {
  /** The safe-area edges the screen pads. */
  edges: readonly Edge[];
  /** For a layout that does not scroll. */
  paddingTop: number;
  /** For a scroll view. */
  contentInset: { top: number };
};

export type TabRootLayout = TabRootGeometry & { options: HeaderOptions };

export function useSideEdges(): readonly Edge[] {
  return useSystemSideBarRegion() || isPad ? SIDE_EDGES : NO_EDGES;
}

export type TabRootHeaderInput = {
  title: string;
  /** "scroll": the content scrolls under the header. */
  layout: 'scroll' | 'fixed';
  /** Used only where the new-chat button has its place in the header. */
  headerRight?: () => ReactNode;
  searchBarOptions?: HeaderSearchOptions;
  trailing?: HeaderTrailingConfig;
  pageColorToken?: PageColorToken;
};

/** The header of a tab's root screen, and where its content begins. */
export function useTabRootHeader({
  title,
  layout,
  headerRight,
  searchBarOptions,
  trailing,
  pageColorToken,
}: TabRootHeaderInput): TabRootLayout {
  const chrome = useNativeHeaderChrome({ pageColorToken });
  const hasComposeSlot = useHeaderComposeSlot();
  const tint = String(useCSSVariable('--color-primary') ?? '');
  const hostedTitle = use(HostedInMoreContext);

  const options: HeaderOptions = {
    ...chrome,
    title,
    ...TAB_ROOT_BAR_OPTIONS,
    ...(hostedTitle !== null && { ...HOSTED_BAR_OPTIONS, title: hostedTitle }),
    // Only what scrolls under a large title can make it small again.
    ...(layout === 'fixed' && { headerLargeTitleEnabled: false }),
    ...(hasComposeSlot
      ? { headerRight: headerRight ?? (() => <ComposeHeaderButton />) }
      : trailingOptions(trailing, tint)),
    ...(searchBarOptions && { headerSearchBarOptions: searchBarOptions }),
  };
  return { options, ...useTabRootGeometry(layout) };
}

function useTabRootGeometry(layout: 'scroll' | 'fixed'): TabRootGeometry {
  const { top } = useSafeAreaInsets();
  const headerHeight = use(HeaderHeightContext) ?? 0;
  const edges = useSideEdges();
  const heldTop = useHeldWhileBlurred(Math.max(headerHeight, top));
  const contentInset = useSheetInsetCompensation();
  return isIOS && layout === 'fixed'
    ? { edges, paddingTop: heldTop, contentInset: { top: 0 } }
    : { edges, paddingTop: 0, contentInset };
}
