import { useEffect, useRef } from 'react';
import { isIOS } from '@/platform/platformFacts';
import { announce } from '@/platform/screenReader';

/**
 * For a control that steps through pages whose title stands in a live region. It is armed right
 * before a step; iOS, which doesn't read live regions by itself, is then told the new title.
 */
export function useStepAnnouncement(label: string): () => void {
  const armedLabel = useRef<string>(undefined);

  useEffect(() => {
    if (armedLabel.current === undefined || armedLabel.current === label) return;
    armedLabel.current = undefined;
    if (isIOS) announce(label);
  }, [label]);

  return () => {
    armedLabel.current = label;
  };
}
