import { useEffect, useState } from 'react';

/** Turns true at the deadline, and false again when that is put off. */
export function useDeadlinePassed(deadline: number): boolean {
  const [passed, setPassed] = useState(() => (Date.now() >= deadline ? deadline : undefined));
  useEffect(() => {
    const timer = setTimeout(() => setPassed(deadline), deadline - Date.now());
    return () => clearTimeout(timer);
  }, [deadline]);
  return passed === deadline;
}
