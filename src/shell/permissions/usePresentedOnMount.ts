import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import { PERMISSION_PRIMING_PRESENTED, reportPriming } from '@/services/permissions';
import type { PrimingRequest } from '@/services/permissions/primingStore';
import { useMountEffect } from '@/utils/react/useMountEffect';

/** Reports the sheet, or leaves it when there is nothing to show. */
export function usePresentedOnMount(request: PrimingRequest | null): void {
  const closeScreen = useCloseScreen();
  useMountEffect(() => {
    if (request) {
      reportPriming(PERMISSION_PRIMING_PRESENTED, {
        permission: request.kind,
        entry_point: request.entryPoint,
      });
    } else {
      closeScreen();
    }
  });
}
