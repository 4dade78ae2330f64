import { useEffect } from 'react';
import { runAfterIdle } from '@/utils/runAfterIdle';

type FeatureIndex = { fetchAhead: () => Promise<void> };

/** Once the app has come to rest, it fetches the screens of all features, one after the other. */
export function useFetchScreensAhead(isAtRest: boolean): void {
  useEffect(() => {
    if (!isAtRest) return;
    const features = require.context('../../screens', true, /^\.\/\w+\/index\.ts$/);
    let waiting: { cancel: () => void } | undefined;
    const fetchNext = ([next, ...others]: string[]) => {
      if (!next) return;
      waiting = runAfterIdle(async () => {
        await features<FeatureIndex>(next).fetchAhead();
        fetchNext(others);
      });
    };
    fetchNext(features.keys());
    return () => waiting?.cancel();
  }, [isAtRest]);
}
