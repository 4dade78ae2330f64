import { HeaderHeightContext } from 'expo-router/react-navigation';
import { use, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import type { ListRef } from '@/components/ui/list';
import { isIOS, isPad } from '@/platform/platformFacts';

/** Where a scroll view rests at its top: on iOS below the header, with its large title fully open. */
export function useLargeTitleRestingTop(topInset = 0): number {
  const height = use(HeaderHeightContext) ?? 0;
  const window = useWindowDimensions();
  const [tallest, setTallest] = useState(height);
  if (height > tallest) setTallest(height);
  // A turned iPhone has no room for large titles.
  const isFlat = window.width > window.height && !isPad;
  return isIOS ? -((isFlat ? height : Math.max(height, tallest)) + topInset) : 0;
}

/** @param top where it rests; on iOS the list needs `scrollToOverflowEnabled` to go there */
export function scrollToRestingTop(list: ListRef | null, top: number): void {
  // The list doesn't know of a header that lies over it, and would stop beneath that.
  if (top < 0) list?.reportContentInset({ top: -top });
  void list?.scrollToOffset({ offset: top, animated: true });
}
