import { useEffect, useRef } from 'react';
import { announce } from '@/platform/screenReader';
import { isIOS } from '@/platform/platformFacts';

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
