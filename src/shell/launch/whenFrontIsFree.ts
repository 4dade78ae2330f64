import { useUIStore } from '@/data/app/uiStore';
import { selectPrimingBusy, usePrimingStore } from '@/services/permissions/primingStore';
import { endTogether } from '@/utils/signal';

/**
 * Lets a launch gate decide as soon as nothing else stands in front of the student. An effect alone
 * would miss that moment: what comes to the front and goes again before the next render leaves
 * nothing behind that would run the effect once more.
 */
export function whenFrontIsFree(isFree: () => boolean, decide: () => void): () => void {
  const look = () => {
    if (selectPrimingBusy(usePrimingStore.getState()) || !isFree()) return;
    stop();
    decide();
  };
  const stop = endTogether(usePrimingStore.subscribe(look), useUIStore.subscribe(look));
  look();
  return stop;
}
