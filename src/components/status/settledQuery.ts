import { useEffect, useState } from 'react';

export const SEARCH_SETTLE_MS = 300;
const MIN_SEARCH_LENGTH = 2;

export const isSearchableQuery = (query: string): boolean =>
  query.trim().length >= MIN_SEARCH_LENGTH;

/** Follows what is typed once it has rested, and at once when the field is emptied. */
export function useSettledQuery(query: string, delayMs: number): string {
  const [settled, setSettled] = useState(query);
  if (query === '' && settled !== '') setSettled('');

  useEffect(() => {
    if (query === settled) return undefined;
    const timer = setTimeout(() => setSettled(query), delayMs);
    return () => clearTimeout(timer);
  }, [query, settled, delayMs]);

  return query === '' ? '' : settled;
}
