import { useIsFocused } from 'expo-router';
import { useRef, useState } from 'react';
import { isSearchableQuery, SEARCH_SETTLE_MS, useSettledQuery } from '@/components/status';
import { isIOS } from '@/platform/platformFacts';
import {
  type HeaderSearchHandle,
  type HeaderSearchOptions,
  useSearchHardwareBack,
} from './nativeHeader';
import { useFocusOnceOpened } from './useFocusOnceOpened';

/** The header's search field: what has been typed, and what that searches for. */
export function useHeaderSearchField(options: HeaderSearchOptions) {
  const bar = useRef<HeaderSearchHandle>(null);
  const [text, setText] = useState('');
  const [isOpen, setIsOpen] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);
  const settled = useSettledQuery(text, SEARCH_SETTLE_MS).trim();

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

  // An iPhone's field has no `autoFocus` of its own.
  useFocusOnceOpened(bar, isIOS && options.autoFocus === true);

  const search: HeaderSearchOptions = {
    ...options,
    ref: bar,
    autoCapitalize: 'none',
    onChangeText: ({ nativeEvent }) => setText(nativeEvent.text),
    onFocus: () => setHasFocus(true),
    onBlur: () => setHasFocus(false),
    onOpen: () => setIsOpen(true),
    onClose: () => setIsOpen(false),
  };
  return {
    search,
    text,
    /** Empty while there is too little to search for. */
    query: isSearchableQuery(settled) ? settled : '',
    hasFocus,
    pick: (picked: string) => {
      bar.current?.setText(picked);
      setText(picked);
    },
  };
}
