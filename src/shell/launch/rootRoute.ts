import type { NavigationState, PartialState } from 'expo-router/react-navigation';

type State = NavigationState | PartialState<NavigationState>;

/** The route that every launch passes and that sends the student on. */
const LANDING_ROUTE = 'index';

/** The route in front and all others of the root stack; null when the router has another shape. */
export function readFocusedRootRoute(state: State | undefined) {
  const slot = state?.routes[0];
  if (slot?.name !== '__root') return null;
  // A stack that has not been drawn yet has no index; its last route will be in front.
  const { routes = [], index = -1 } = slot.state ?? {};
  return { name: routes.at(index)?.name, routeNames: routes.map(({ name }) => name) };
}

/** While the launch has not led anywhere yet, nothing can be put over it. */
export const isLandingPending = (state: State | undefined): boolean =>
  readFocusedRootRoute(state)?.name === LANDING_ROUTE;
