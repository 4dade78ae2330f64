import { useNavigation, useRoute } from 'expo-router';
import {
  type NavigationProp,
  type ParamListBase,
  StackActions,
} from 'expo-router/react-navigation';
import { useCallback } from 'react';

/**
 * Removes exactly the screen it is called in, also when another lies on top of it by then; does
 * nothing when the screen has gone already. Going back would take whatever is on top.
 */
export function useCloseScreen(): () => void {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { key } = useRoute();
  return useCallback(() => {
    navigation.dispatch({
      ...StackActions.pop(1),
      source: key,
      target: navigation.getState().key,
    });
  }, [navigation, key]);
}
