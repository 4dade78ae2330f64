import { useEffect, useState } from 'react';

/**
 * Turns true at a moment, and false again when that moment moves.
 * @param longestMs for a moment that may lie too far ahead, by a server's clock or by one that was
 *   put back
 */
export function useDeadlinePassed(deadline: number, longestMs = Number.POSITIVE_INFINITY): boolean {
  const [passed, setPassed] = useState(() => (Date.now() >= deadline ? deadline : undefined));
  useEffect(() => {
    const remaining = Math.min(deadline - Date.now(), longestMs);
    const timer = setTimeout(() => setPassed(deadline), remaining);
    return () => clearTimeout(timer);
  }, [deadline, longestMs]);
  return passed === deadline;
}
