import { useIsFocused } from 'expo-router';
import { useRef, useState } from 'react';
import {
  type HeaderSearchHandle,
  type HeaderSearchOptions,
  useSearchHardwareBack,
} from '@/components/navigation/nativeHeader';
import { isSearchableQuery, SEARCH_SETTLE_MS, useSettledQuery } from '@/components/status';

/** The header's search field: what has been typed, and what that searches for. */
export function useInboxSearchField(placeholder: string, onSubmit: (text: string) => void) {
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

  const search: HeaderSearchOptions = {
    ref: bar,
    placeholder,
    autoCapitalize: 'none',
    autoFocus: true,
    onChangeText: ({ nativeEvent }) => setText(nativeEvent.text),
    onSearchButtonPress: ({ nativeEvent }) => onSubmit(nativeEvent.text),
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
    pick: (picked: string) => {
      bar.current?.setText(picked);
      setText(picked);
    },
  };
}
