import { useEffect, useState } from 'react';

/** The composer's glass comes back one frame after its content, so that it doesn't flash in alone. */
export function useGlassChromeHidden(isCovered: boolean): boolean {
  const [isHeld, setHeld] = useState(isCovered);
  useEffect(() => {
    if (isCovered) {
      setHeld(true);
      return;
    }
    const frame = requestAnimationFrame(() => setHeld(false));
    return () => cancelAnimationFrame(frame);
  }, [isCovered]);
  return isCovered || isHeld;
}
