import { useEffect } from 'react';
import { runAfterIdle } from '@/utils/runAfterIdle';

type FeatureIndex = { fetchAhead: () => Promise<void> };

/** Once the app has come to rest, it fetches the screens of all features. */
export function useFetchScreensAhead(isAtRest: boolean): void {
  useEffect(() => {
    if (!isAtRest) return;
    return runAfterIdle(() => {
      const features = require.context('../../screens', true, /^\.\/\w+\/index\.ts$/);
      for (const feature of features.keys()) void features<FeatureIndex>(feature).fetchAhead();
    }).cancel;
  }, [isAtRest]);
}
