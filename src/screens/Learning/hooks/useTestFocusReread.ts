import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { queryClient } from '@/api/queryClient';

/** Has a screen's record read again whenever the student comes back to the screen. */
export function useTestFocusReread(queryKey: readonly string[] | undefined): void {
  const hasBeenFocused = useRef(false);
  const key = queryKey?.join();
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: a new list with the same words is the same key
    useCallback(() => {
      if (hasBeenFocused.current && queryKey) void queryClient.invalidateQueries({ queryKey });
      hasBeenFocused.current = true;
    }, [key]),
  );
}
