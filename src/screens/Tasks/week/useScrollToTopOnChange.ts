import { type RefObject, useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

/** Every day's list begins at its top. */
export function useScrollToTopOnChange(
  scrollView: RefObject<ScrollView | null>,
  value: string | null,
): void {
  const last = useRef(value);
  useEffect(() => {
    if (value === null || value === last.current) return;
    if (last.current !== null) scrollView.current?.scrollTo({ y: 0, animated: false });
    last.current = value;
  }, [scrollView, value]);
}
