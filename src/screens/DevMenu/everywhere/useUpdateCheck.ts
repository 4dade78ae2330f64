import { useEffect } from 'react';
import { showSystemAlert } from '@/platform/systemAlert';
import {
  backgroundPreviewRefreshCheck,
  backgroundStagingUpdateCheck,
} from '@/services/updates/backgroundChecks';
import { applyDownloadedUpdate, restoreOtaUpdate } from '@/services/updates/operations';
import type { OtaResult } from '@/services/updates/result';
import { collectDiagnostics, isPrPreviewChannel } from '@/services/updates/running';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { Logger } from '@/utils/logger';
import { explainSkip } from './explainSkip';

const CHECK_INTERVAL_MS = 300_000;

type Offer = { title: string; message: string; apply: () => Promise<OtaResult> };

async function findOffer(): Promise<Offer | null> {
  if (isPrPreviewChannel(collectDiagnostics().currentChannel)) {
    const refresh = await backgroundPreviewRefreshCheck();
    if (!refresh.refreshAvailable) return null;
    const { channel, updateId } = refresh;
    return {
      title: 'Preview updated',
      message: `${channel} has a newer bundle for this PR. Reload it?`,
      apply: () => restoreOtaUpdate(channel, updateId),
    };
  }
  const { fetched } = await backgroundStagingUpdateCheck();
  if (!fetched) return null;
  return {
    title: 'Update available',
    message: 'A new update was downloaded. Updating will restart the app.',
    apply: applyDownloadedUpdate,
  };
}

const accept = ({ apply }: Offer) =>
  apply().then(explainSkip, (error) => Logger.warn('[ota] update failed:', error));

/** Looks for a newer bundle once it may, and then every few minutes of use. */
export function useUpdateCheck(mayCheck: boolean): void {
  useEffect(() => {
    if (!mayCheck) return;
    let lastCheckAt = 0;
    let isStopped = false;

    async function check() {
      lastCheckAt = Date.now();
      const offer = await findOffer();
      if (!offer || isStopped) return;
      showSystemAlert(offer.title, offer.message, [
        { text: 'Later', style: 'cancel' },
        { text: 'Update', onPress: () => void accept(offer) },
      ]);
    }
    const checkWhenDue = () => {
      if (Date.now() - lastCheckAt >= CHECK_INTERVAL_MS) void check();
    };

    checkWhenDue();
    const interval = setInterval(checkWhenDue, CHECK_INTERVAL_MS);
    const unsubscribe = subscribeForegroundEdge(checkWhenDue);
    return () => {
      isStopped = true;
      clearInterval(interval);
      unsubscribe();
    };
  }, [mayCheck]);
}
