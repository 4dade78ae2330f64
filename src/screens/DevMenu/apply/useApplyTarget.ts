import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useDeferredNavigation } from '@/components/navigation/useDeferredNavigation';
import type { ApplyTarget } from './applyTarget';

type Params = { channel?: string; updateId?: string; runtime?: string; source?: string };

const NO_PARAMS = {
  channel: undefined,
  updateId: undefined,
  runtime: undefined,
  source: undefined,
};

const targetOf = ({ channel, updateId, runtime, source }: Params): ApplyTarget | null =>
  channel ? { channel, updateId, runtime, fromLaunchUrl: source === undefined } : null;

/** One target at a time: what a link names while the panel is open is not taken up. */
export function useApplyTarget() {
  const router = useRouter();
  const later = useDeferredNavigation();
  const { channel, updateId, runtime, source } = useLocalSearchParams<Params>();
  const [target, setTarget] = useState(() => targetOf({ channel, updateId, runtime, source }));
  /** The link's channel that has had its turn. */
  const taken = useRef(channel);

  useEffect(() => {
    if (!channel) taken.current = undefined;
    if (!channel || channel === taken.current || target) return;
    taken.current = channel;
    setTarget(targetOf({ channel, updateId, runtime, source }));
  }, [channel, updateId, runtime, source, target]);

  const clearTarget = () => {
    taken.current = channel;
    setTarget(null);
    // A link that was followed before is done with before the router has begun.
    later(() => router.setParams(NO_PARAMS));
  };
  return { target, setTarget, clearTarget };
}
