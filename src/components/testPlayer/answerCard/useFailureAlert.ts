import { useEffect } from 'react';
import { showSystemAlert } from '@/platform/systemAlert';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

export type SendFailure = {
  /** What could not be sent. */
  kind: 'submission' | 'completion';
  labels: { errorTitle: string; errorDescription: string; retry: string; dismiss: string };
  onRetry: () => void;
};

/** States each new failure once; the way to try again also stays on the screen. */
export function useFailureAlert(failure: SendFailure | undefined): void {
  const latest = useSyncedRef(failure);
  const kind = failure?.kind;
  useEffect(() => {
    if (!kind || !latest.current) return;
    const { errorTitle, errorDescription, dismiss, retry } = latest.current.labels;
    showSystemAlert(
      errorTitle,
      errorDescription,
      [
        { text: dismiss, style: 'cancel' },
        { text: retry, onPress: () => latest.current?.onRetry() },
      ],
      { cancelable: true },
    );
  }, [kind, latest]);
}
