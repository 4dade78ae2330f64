import { useEffect, useState } from 'react';
import { untilThere } from '@/api/untilThere';
import { useMountEffect } from '@/utils/react/useMountEffect';

const FIRST_CHECK_MS = 3000;

type Tools = typeof import('@/screens/DevMenu/screens');

/** One piece with the developer menu: what two pieces share would be part of the start. */
const loadTools = async (): Promise<Tools> =>
  require.unstable_importMaybeSync<Tools>('@/screens/DevMenu/screens');

/** Has the tools for updates ready once the start is over, or before for the developer menu. */
export function UpdateHost({ isMenuOpen }: { isMenuOpen: boolean }) {
  const [mayCheck, setMayCheck] = useState(false);
  const [tools, setTools] = useState<Tools>();
  useMountEffect(() => {
    const timer = setTimeout(() => setMayCheck(true), FIRST_CHECK_MS);
    return () => clearTimeout(timer);
  });
  const areNeeded = mayCheck || isMenuOpen;
  useEffect(() => {
    if (!areNeeded) return;
    void untilThere(loadTools).then(setTools);
  }, [areNeeded]);
  return tools ? <tools.UpdateTools mayCheck={mayCheck} /> : null;
}
