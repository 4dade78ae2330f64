import { useEffect, useState } from 'react';
import { cacheImage } from '@/platform/imageCache';
import { imageCacheKey } from '@/utils/imageCacheKey';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import type { PlayerQuestion } from '../playerTest';

export type PictureStatus = 'loading' | 'loaded' | 'failed' | 'retrying';

type Statuses = Readonly<Record<string, PictureStatus | undefined>>;

const withStatus = (id: string, status: PictureStatus) => (known: Statuses) => ({
  ...known,
  [id]: status,
});

/**
 * Loads a question's picture, and then those of the questions that come next: on a slow line they
 * arrive while the student still thinks.
 */
export function useQuestionPicture(shown: PlayerQuestion, upcoming: readonly PlayerQuestion[]) {
  // One that failed ahead of time is still "loading": it gets its chance when it is shown.
  const [statuses, setStatuses] = useState<Statuses>({});
  const status = shown.image === '' ? 'loaded' : (statuses[shown.id] ?? 'loading');

  const isDue = status === 'loading' || status === 'retrying';
  const next = isDue
    ? shown
    : upcoming.find(({ id, image }) => image !== '' && statuses[id] === undefined);
  const shownId = useSyncedRef(shown.id);
  const { id, image } = next ?? {};
  useEffect(() => {
    if (!id || !image) return;
    cacheImage(image, imageCacheKey(image)).then(
      () => setStatuses(withStatus(id, 'loaded')),
      () => setStatuses(withStatus(id, id === shownId.current ? 'failed' : 'loading')),
    );
  }, [id, image, shownId]);

  return {
    status,
    retry: () => setStatuses(withStatus(shown.id, 'retrying')),
    fail: () => setStatuses(withStatus(shown.id, 'failed')),
  };
}
