import { useIsFocused } from 'expo-router';
import { useRef, useState } from 'react';
import {
  type HeaderSearchHandle,
  type HeaderSearchOptions,
  useNativeSearchBarOptions,
  useSearchHardwareBack,
} from '@/components/navigation/nativeHeader';
import { isSearchableQuery, SEARCH_SETTLE_MS, useSettledQuery } from '@/components/status';
import type { SearchTab } from '@/data/liveCourses/liveCourseService';
import { useTranslation } from '@/localization';

/** The header's search field: what has been typed, and what that searches for. */
export function useHomeSearch() {
  const { t } = useTranslation();
  const bar = useRef<HeaderSearchHandle>(null);
  const [text, setText] = useState('');
  const [isOpen, setIsOpen] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);
  const [tab, setTab] = useState<SearchTab>('all');
  // The next search begins with everything.
  if (tab !== 'all' && text === '' && !hasFocus) setTab('all');

  const settled = useSettledQuery(text, SEARCH_SETTLE_MS).trim();
  /** Empty while there is too little to search for. */
  const query = isSearchableQuery(settled) ? settled : '';

  useSearchHardwareBack({
    isFocused: useIsFocused(),
    query: text,
    active: isOpen || hasFocus,
    searchBarRef: bar,
    onCleared: () => setText(''),
    onCollapsed: () => {
      setText('');
      setIsOpen(false);
      setHasFocus(false);
    },
  });

  const options: HeaderSearchOptions = {
    ref: bar,
    placeholder: t('v3.liveCourses.search.placeholder'),
    autoCapitalize: 'none',
    onChangeText: ({ nativeEvent }) => setText(nativeEvent.text),
    onFocus: () => setHasFocus(true),
    onBlur: () => setHasFocus(false),
    onOpen: () => setIsOpen(true),
    onClose: () => setIsOpen(false),
  };
  return {
    searchBarOptions: useNativeSearchBarOptions(options),
    query,
    tab,
    setTab,
    /** The results have the screen. */
    isSearching: hasFocus || query !== '',
  };
}

export type HomeSearch = ReturnType<typeof useHomeSearch>;
