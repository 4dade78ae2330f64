import { useNavigation, useRouter } from 'expo-router';
import type { NavigationProp, ParamListBase } from 'expo-router/react-navigation';
import { useCallback } from 'react';

type Navigation = NavigationProp<ParamListBase>;

/**
 * Closes the whole stack of steps that the calling screen lies in, and shows what is beneath it.
 * With nothing there it opens the start.
 */
export function useLeaveFlow(): () => void {
  const router = useRouter();
  const navigation = useNavigation<Navigation>();
  return useCallback(() => {
    const steps = navigation.getParent<Navigation | undefined>();
    if (steps?.canGoBack()) steps.goBack();
    else router.replace('/');
  }, [navigation, router]);
}
