import type { RefreshControlProps } from 'react-native';

export type PullToRefreshProps = Pick<
  RefreshControlProps,
  'enabled' | 'onRefresh' | 'progressViewOffset' | 'refreshing' | 'testID'
>;
