import type { useNavigationContainerRef } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { stackWith } from '@/components/navigation/signedInArea';

/** Takes the sheet out of its stack, wherever it lies. False when there is none to take. */
export function removeVyoDisclaimerRoute(
  navigator: ReturnType<typeof useNavigationContainerRef>,
): boolean {
  const stack = stackWith('vyo-disclaimer', navigator.getRootState());
  const position = stack?.routes.findIndex(({ name }) => name === 'vyo-disclaimer') ?? -1;
  // A stack is never left empty.
  if (position < 1) return false;
  navigator.dispatch({
    ...StackActions.pop(1),
    source: stack?.routes[position]?.key,
    target: stack?.key,
  });
  return true;
}
