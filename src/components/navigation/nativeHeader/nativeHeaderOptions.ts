import { useThemePalette } from '@/utils/theme';
import { stackHeader } from '../stackHeader';
import type { HeaderOptions } from './chrome';
import { type HeaderSearchOptions, useNativeSearchBarOptions } from './searchBar';

export type NativeHeaderOptionsInput = {
  title?: string;
  left?: HeaderOptions['headerLeft'];
  right?: HeaderOptions['headerRight'];
  surface?: 'system' | 'transparent';
  align?: 'left' | 'center';
  largeTitle?: boolean;
  search?: HeaderSearchOptions;
  /** False hides the back button. */
  back?: boolean;
  /** Leaves the header out where the surface is transparent. */
  androidHidden?: boolean;
};

/** Header options for full-screen steps, to be spread into the screen's own. */
export function useNativeHeaderOptions({
  title = '',
  left,
  right,
  surface = 'system',
  align = 'center',
  largeTitle = false,
  search,
  back,
  androidHidden = false,
}: NativeHeaderOptionsInput = {}): HeaderOptions {
  const { foreground, background } = useThemePalette();
  const headerSearchBarOptions = useNativeSearchBarOptions(search);
  const isTransparent = surface === 'transparent';

  if (isTransparent && androidHidden) return { headerShown: false };
  return {
    ...stackHeader,
    title,
    headerShadowVisible: false,
    headerTintColor: foreground,
    headerLeft: left,
    headerRight: right,
    headerLargeTitle: false,
    headerLargeTitleShadowVisible: false,
    ...(!largeTitle && { headerTitleAlign: align }),
    ...(back === false && { headerBackVisible: false }),
    ...(headerSearchBarOptions && { headerSearchBarOptions }),
    ...(isTransparent
      ? { headerTransparent: true }
      : { headerStyle: { backgroundColor: background } }),
  };
}
