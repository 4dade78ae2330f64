import { usePrimingStore } from '@/services/permissions/primingStore';

let ownCount = 0;

/** Keeps other steps from the student while an offer is due. Returns the release function. */
export function reservePriming(): () => void {
  ownCount += 1;
  const release = usePrimingStore.getState().reserve();
  let isReleased = false;
  return () => {
    if (isReleased) return;
    isReleased = true;
    ownCount -= 1;
    release();
  };
}

/** Whether anybody else is about to present something; the offers' own reservations don't count. */
export const isReservedByOthers = ({ reservations }: { reservations: number }) =>
  reservations > ownCount;
