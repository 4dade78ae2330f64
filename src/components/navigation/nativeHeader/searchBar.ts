import { type RefObject, useEffect, useMemo } from 'react';
import type { SearchBarCommands, SearchBarProps } from 'react-native-screens';
import { subscribeHardwareBack } from '@/platform/hardwareBack';
import { isAndroid } from '@/platform/platformFacts';
import { useThemePalette } from '@/utils/theme';

export type HeaderSearchOptions = SearchBarProps;
export type HeaderSearchHandle = SearchBarCommands;

/** The header's search field in the theme's colours; a caller's own fields win. */
export function useNativeSearchBarOptions(
  options: HeaderSearchOptions | undefined,
): HeaderSearchOptions | undefined {
  const { foreground, primary, mutedForeground } = useThemePalette();
  return useMemo(
    () =>
      options && {
        textColor: foreground,
        tintColor: primary,
        hintTextColor: mutedForeground,
        headerIconColor: mutedForeground,
        ...options,
        hideWhenScrolling: options.hideWhenScrolling ?? false,
        placement: options.placement ?? 'stacked',
      },
    [options, foreground, primary, mutedForeground],
  );
}

type SearchHardwareBack = {
  isFocused: boolean;
  query: string;
  /** The search field is open or holds the focus. */
  active: boolean;
  searchBarRef: RefObject<HeaderSearchHandle | null>;
  onCleared: () => void;
  onCollapsed: () => void;
};

/** Android's back key first empties the search, then closes it, then leaves the screen. */
export function useSearchHardwareBack({
  isFocused,
  query,
  active,
  searchBarRef,
  onCleared,
  onCollapsed,
}: SearchHardwareBack): void {
  useEffect(() => {
    if (!isAndroid || !isFocused) return undefined;
    return subscribeHardwareBack(() => {
      if (query !== '') {
        searchBarRef.current?.clearText();
        onCleared();
        return true;
      }
      if (!active) return false;
      searchBarRef.current?.cancelSearch();
      onCollapsed();
      return true;
    });
  }, [isFocused, query, active, searchBarRef, onCleared, onCollapsed]);
}
