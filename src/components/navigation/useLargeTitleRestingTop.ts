import { HeaderHeightContext } from 'expo-router/react-navigation';
import { use, useState } from 'react';
import { isIOS } from '@/platform/platformFacts';

/** Where a scroll view rests at its top: on iOS below the header, with its large title fully open. */
export function useLargeTitleRestingTop(topInset = 0): number {
  const height = use(HeaderHeightContext) ?? 0;
  const [tallest, setTallest] = useState(height);
  if (height > tallest) setTallest(height);
  return isIOS ? -(Math.max(height, tallest) + topInset) : 0;
}
