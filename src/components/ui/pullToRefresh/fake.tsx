import { View } from 'react-native';
import type { PullToRefreshProps } from './types';

/** The control in component tests, where the phone's own can't be found: takes the event "refresh". */
export const PullToRefresh = ({ testID, refreshing, onRefresh }: PullToRefreshProps) => (
  <View testID={testID} aria-busy={refreshing} {...{ onRefresh }} />
);
