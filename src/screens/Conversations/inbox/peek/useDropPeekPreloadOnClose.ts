import { useNavigationContainerRef } from 'expo-router';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { dropUnopenedPreviewPreloads } from './dropUnopenedPreviewPreloads';

/** For what a preview shows: it ends with the preview, opened or not. */
export function useDropPeekPreloadOnClose(): void {
  const navigator = useNavigationContainerRef();
  useMountEffect(() => () => {
    setTimeout(() => {
      if (!navigator.isReady()) return;
      for (const action of dropUnopenedPreviewPreloads(navigator.getRootState())) {
        navigator.dispatch(action);
      }
    }, 0);
  });
}
