import { useEffect, useState } from 'react';

/**
 * Turns true so long after a moment, and false again when that moment moves. A moment that lies
 * ahead, by a server's clock or by one that was put back, counts as now.
 */
export function useDelayPassed(since: number, delayMs: number): boolean {
  const [passed, setPassed] = useState(() => (Date.now() >= since + delayMs ? since : undefined));
  useEffect(() => {
    const elapsed = Math.max(Date.now() - since, 0);
    const timer = setTimeout(() => setPassed(since), delayMs - elapsed);
    return () => clearTimeout(timer);
  }, [since, delayMs]);
  return passed === since;
}
