import { useEffect, useState } from 'react';
import { cacheImage } from '@/platform/imageCache';
import { imageCacheKey } from '@/utils/imageCacheKey';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import type { PlayerQuestion } from '../playerTest';

export type PictureStatus = 'loading' | 'loaded' | 'failed' | 'retrying';

/** What has become of an address. */
type Attempt = { image: string; status: PictureStatus };
type Attempts = Readonly<Record<string, Attempt | undefined>>;

const withAttempt =
  (id: string, image: string, status: PictureStatus) =>
  (known: Attempts): Attempts => ({ ...known, [id]: { image, status } });

/**
 * Loads a question's picture, and then those of the questions that come next: on a slow line they
 * arrive while the student still thinks.
 */
export function useQuestionPicture(shown: PlayerQuestion, upcoming: readonly PlayerQuestion[]) {
  const [attempts, setAttempts] = useState<Attempts>({});
  const attempt = attempts[shown.id];
  // Signed addresses run out: a question that was read again since has a new one to try.
  const isOutdated = attempt?.status === 'failed' && attempt.image !== shown.image;
  const known = isOutdated ? undefined : attempt?.status;
  const status = shown.image === '' ? 'loaded' : (known ?? 'loading');

  const isDue = status === 'loading' || status === 'retrying';
  const next = isDue
    ? shown
    : upcoming.find(({ id, image }) => image !== '' && attempts[id] === undefined);
  const shownId = useSyncedRef(shown.id);
  const { id, image } = next ?? {};
  useEffect(() => {
    if (!id || !image) return;
    let isCurrent = true;
    const end = (status: PictureStatus) => isCurrent && setAttempts(withAttempt(id, image, status));
    cacheImage(image, imageCacheKey(image)).then(
      () => end('loaded'),
      // One that failed ahead of time is still "loading": it gets its chance when it is shown.
      () => end(id === shownId.current ? 'failed' : 'loading'),
    );
    return () => {
      isCurrent = false;
    };
  }, [id, image, shownId]);

  return {
    status,
    retry: () => setAttempts(withAttempt(shown.id, shown.image, 'retrying')),
    fail: () => setAttempts(withAttempt(shown.id, shown.image, 'failed')),
  };
}
