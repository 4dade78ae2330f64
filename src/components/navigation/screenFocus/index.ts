import type { useNavigationContainerRef } from 'expo-router';

/** A phone's screen reader goes along with the screens by itself. */
export const useScreenFocus = (_: ReturnType<typeof useNavigationContainerRef>): void => {};
