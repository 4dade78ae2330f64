import { useNavigation, useRouter } from 'expo-router';
import {
  type NavigationProp,
  type ParamListBase,
  StackActions,
} from 'expo-router/react-navigation';
import { useCallback } from 'react';

type Navigation = NavigationProp<ParamListBase>;

/**
 * Closes the whole stack of steps that the calling screen lies in, also when something else has been
 * opened over it, which stays. With nothing beneath it, it opens the start.
 */
export function useLeaveFlow(): () => void {
  const router = useRouter();
  const navigation = useNavigation<Navigation>();
  return useCallback(() => {
    const flow = navigation.getParent<Navigation | undefined>();
    if (flow?.canGoBack()) flow.dispatch({ ...StackActions.pop(1), target: flow.getState().key });
    else router.replace('/');
  }, [navigation, router]);
}
