import { useNavigationLockStore } from '@/data/app/navigationLockStore';

/** One screen's share in the process-wide count: at most 1, however often the screen is armed. */
export type LockHold = {
  setBusy: (isBusy: boolean) => void;
  arm: () => void;
  disarm: () => void;
  mount: () => void;
  unmount: () => void;
};

export function createLockHold(): LockHold {
  let isBusy = false;
  let isMounted = false;
  let isHeld = false;
  let arms = 0;

  const settle = () => {
    const wantsToHold = isMounted && (isBusy || arms > 0);
    if (wantsToHold === isHeld) return;
    isHeld = wantsToHold;
    const { acquire, release } = useNavigationLockStore.getState();
    if (isHeld) acquire();
    else release();
  };

  return {
    setBusy: (next) => {
      isBusy = next;
      settle();
    },
    arm: () => {
      arms += 1;
      settle();
    },
    disarm: () => {
      arms -= 1;
      settle();
    },
    mount: () => {
      isMounted = true;
      settle();
    },
    unmount: () => {
      isMounted = false;
      settle();
    },
  };
}
