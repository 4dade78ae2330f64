import { router, useNavigationContainerRef, useRootNavigationState } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDeferredNavigation } from '@/components/navigation/useDeferredNavigation';
import { useUIStore } from '@/data/app/uiStore';
import { requestIdle } from '@/platform/idle';
import {
  clearVyoDisclaimerDeliberateRemoval,
  markVyoDisclaimerDeliberateRemoval,
} from '@/screens/Conversations/chat/disclaimer/deliberateRemoval';
import {
  nativeDismissTimeLeft,
  selectLaunchInterstitialClear,
  usePrimingStore,
} from '@/services/permissions/primingStore';
import { areInterstitialsClear } from '@/shell/links/linkGates';
import { addBreadcrumb, captureMessage } from '@/utils/crashReporting';
import { useIsAppActive } from '@/utils/react/useIsAppActive';
import { removeVyoDisclaimerRoute } from './removeVyoDisclaimerRoute';

/** The longest that a busy script thread holds the sheet up. */
export const VYO_DISCLAIMER_PUSH_DEFER_MS = 1000;
/** Within this time the sheet must have come up. */
export const VYO_DISCLAIMER_MOUNT_BOUND_MS = 2000;
export const VYO_DISCLAIMER_NAV_READY_BOUND_MS = 10_000;
const MAX_RECOVERIES = 1;

const request = () => useUIStore.getState().vyoDisclaimer;

/** The sheet can't be shown: whoever asked for it goes on without. */
function giveUp(message: string, details: Record<string, number>): void {
  const source = request().fromSession ? 'session' : 'reactive';
  captureMessage(message, { level: 'warning', extra: { source, ...details } });
  useUIStore.getState().dismissVyoDisclaimer();
}

/** Once the last native sheet has gone and the script thread has time. Gives the way to cancel. */
function whenCalm(run: () => void): () => void {
  const wait = nativeDismissTimeLeft();
  if (wait === 0) return requestIdle(run, VYO_DISCLAIMER_PUSH_DEFER_MS);
  const timer = setTimeout(run, wait);
  return () => clearTimeout(timer);
}

/**
 * Brings up the sheet for the open request at a moment at which it can be shown. A sheet that does
 * not come up is taken away and tried once more, so that nobody stays behind an invisible one.
 */
export function useDeferredVyoDisclaimerPush(): void {
  const isClear = usePrimingStore(selectLaunchInterstitialClear);
  const isAppActive = useIsAppActive();
  const isNavigatorReady = useRootNavigationState()?.key !== undefined;
  const isSheetMounted = useUIStore((state) => state.vyoDisclaimer.sheetMounted);
  const navigator = useNavigationContainerRef();
  const onNextFrame = useDeferredNavigation();
  const [progress, setProgress] = useState<'waiting' | 'pushed' | 'shown'>('waiting');
  const recoveries = useRef(0);

  const push = useEffectEvent(() => {
    // What has changed since the last render starts the wait anew.
    if (!request().isOpen || !areInterstitialsClear()) return;
    setProgress('pushed');
    // Not a second one over the sheet that a reloaded page begins with.
    router.navigate('/vyo-disclaimer');
  });

  const startOver = useEffectEvent(() => {
    markVyoDisclaimerDeliberateRemoval();
    if (!removeVyoDisclaimerRoute(navigator)) clearVyoDisclaimerDeliberateRemoval();
    if (recoveries.current === MAX_RECOVERIES) {
      giveUp('vyo-disclaimer-stranded', { recoveries: recoveries.current });
      return;
    }
    recoveries.current += 1;
    addBreadcrumb({
      category: 'vyo-disclaimer',
      level: 'info',
      message: 'open:recovered',
      data: { recoveries: recoveries.current },
    });
    setProgress('waiting');
  });

  const canShow = progress === 'waiting' && isClear && isAppActive;
  useEffect(() => {
    if (!canShow) return;
    if (isNavigatorReady) return whenCalm(() => onNextFrame(() => push()));
    const waitedMs = VYO_DISCLAIMER_NAV_READY_BOUND_MS;
    const timer = setTimeout(
      () => giveUp('vyo-disclaimer-router-unavailable', { waitedMs }),
      waitedMs,
    );
    return () => clearTimeout(timer);
  }, [canShow, isNavigatorReady, onNextFrame]);

  useEffect(() => {
    if (progress !== 'pushed') return;
    if (isSheetMounted) return setProgress('shown');
    const timer = setTimeout(() => startOver(), VYO_DISCLAIMER_MOUNT_BOUND_MS);
    return () => clearTimeout(timer);
  }, [progress, isSheetMounted]);
}
