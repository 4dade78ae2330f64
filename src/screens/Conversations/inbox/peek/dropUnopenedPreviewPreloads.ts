import {
  CommonActions,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
  type PartialState,
  type StackNavigationState,
} from 'expo-router/react-navigation';

type State = NavigationState | PartialState<NavigationState>;
type Stack = StackNavigationState<ParamListBase>;

const isStack = (state: State): state is Stack => state.stale === false && state.type === 'stack';

function emptied(stack: Stack): NavigationAction {
  const state: Stack = { ...stack, preloadedRoutes: [] };
  return { ...CommonActions.reset(state), target: stack.key };
}

/**
 * What takes the screens out of the router's state that it has readied for previews. It doesn't mark
 * them, but readies none for anything else. One that stayed would be taken for the next conversation
 * that is opened.
 */
export function dropUnopenedPreviewPreloads(state: State): NavigationAction[] {
  const isWaiting = isStack(state) && state.preloadedRoutes.length > 0;
  return [
    ...(isWaiting ? [emptied(state)] : []),
    ...state.routes.flatMap((route) =>
      route.state ? dropUnopenedPreviewPreloads(route.state) : [],
    ),
  ];
}
