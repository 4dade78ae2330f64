import { useRef, useState } from 'react';
import { setOtaApplying } from '@/data/updates/devOtaStore';
import { messageOf } from '@/utils/messageOf';
import { type ApplyStatus, applyBundle, resetBundle } from './applyBundle';
import type { ApplyTarget } from './applyTarget';

const failure = (error: unknown): ApplyStatus => ({
  kind: 'error',
  message: messageOf(error),
});

/** Switches or resets the bundle, one at a time. */
export function useApplyChannel(target: ApplyTarget) {
  const [status, setStatus] = useState<ApplyStatus>({ kind: 'idle' });
  const isInFlight = useRef(false);

  const drive = async (meanwhile: ApplyStatus, work: () => Promise<ApplyStatus>) => {
    if (isInFlight.current) return;
    isInFlight.current = true;
    setOtaApplying(true);
    setStatus(meanwhile);
    setStatus(await work().catch(failure));
    isInFlight.current = false;
    setOtaApplying(false);
  };
  return {
    status,
    run: () => drive({ kind: 'loading' }, () => applyBundle(target)),
    handleReset: () => drive({ kind: 'resetting' }, resetBundle),
  };
}
