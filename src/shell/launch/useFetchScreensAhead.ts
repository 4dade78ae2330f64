import { useEffect } from 'react';
import { runAfterIdle } from '@/utils/runAfterIdle';

/** The tools of those who build the app have none: they load when they are opened. */
type FeatureIndex = { fetchAhead?: () => Promise<void> };

/**
 * Once the app has come to rest, it fetches the screens of all features: each at an idle moment of its
 * own, since a phone runs their code right then and must answer to touches in between.
 */
export function useFetchScreensAhead(isAtRest: boolean): void {
  useEffect(() => {
    if (!isAtRest) return;
    const features = require.context('../../screens', true, /^\.\/\w+\/index\.ts$/);
    const fetches = features
      .keys()
      .map((feature) => runAfterIdle(() => void features<FeatureIndex>(feature).fetchAhead?.()));
    return () => {
      for (const fetch of fetches) fetch.cancel();
    };
  }, [isAtRest]);
}
