import type { useNavigationContainerRef } from 'expo-router';

/** A phone has no history beside the router's own. */
export const useFirstHistoryEntry = (_: ReturnType<typeof useNavigationContainerRef>): void => {};
