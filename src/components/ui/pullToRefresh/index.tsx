import { RefreshControl } from 'react-native';
import { useThemePalette } from '@/utils/theme';
import type { PullToRefreshProps } from './types';

export type { PullToRefreshProps } from './types';

/**
 * What lists and scroll views take as `refreshControl`. They add properties of their own to it, so
 * all of them go on to the phone's control.
 */
export function PullToRefresh(props: PullToRefreshProps) {
  const { card, mutedForeground, primary } = useThemePalette();
  return (
    <RefreshControl
      tintColor={mutedForeground}
      colors={[primary]}
      progressBackgroundColor={card}
      {...props}
    />
  );
}
