import { type RefObject, useEffect } from 'react';
import { PERMISSION_PRIMING_DECLINED, reportPriming } from '@/services/permissions';
import {
  type PrimingRequest,
  SHEET_DISMISS_SETTLE_MS,
  usePrimingStore,
} from '@/services/permissions/primingStore';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { isStillPending, type PrimingProgress } from './primingProgress';
import { useUserDismissedRef } from './useUserDismissedRef';

function settle(request: PrimingRequest, granted: boolean): void {
  if (isStillPending(request)) usePrimingStore.getState().settle(granted);
}

/** Answers the feature that asked once the sheet has gone, whichever way it went. */
export function useSettleOnUnmount(
  request: PrimingRequest,
  progress: RefObject<PrimingProgress>,
): void {
  const dismissal = useUserDismissedRef();
  const latest = useSyncedRef(request);

  useEffect(
    () => () => {
      const { current } = latest;
      const { result, isRequested } = progress.current;
      progress.current.hasLeft = true;

      if (result === undefined && !isRequested && current.face === 'explain') {
        const reportDeclined = () =>
          reportPriming(PERMISSION_PRIMING_DECLINED, {
            permission: current.kind,
            entry_point: current.entryPoint,
          });
        if (dismissal.current.isDismissed) reportDeclined();
        else dismissal.current.onDismissed = reportDeclined;
      }

      // What a granted permission opens must not collide with the sheet that is still closing.
      if (result) setTimeout(() => settle(current, true), SHEET_DISMISS_SETTLE_MS);
      else settle(current, false);
    },
    [latest, progress, dismissal],
  );
}
