import type { NavigationProp, NavigationState, ParamListBase } from 'expo-router/react-navigation';

export type TabsNavigation = NavigationProp<ParamListBase>;

/** The tab bar's place in the stack of the signed-in area; null while there is none. */
let tabs: TabsNavigation | null = null;

/** Lets code outside of screens reach the tab bar. Returns the end of the registration. */
export function registerTabs(navigation: TabsNavigation): () => void {
  tabs = navigation;
  return () => {
    if (tabs === navigation) tabs = null;
  };
}

export function hasTabs(): boolean {
  return tabs !== null;
}

function positionOf(state: NavigationState, name: string): number {
  return state.routes.findLastIndex((route) => route.name === name);
}

/** False when a screen above refused to be removed. */
function closeAbove(navigation: TabsNavigation | undefined, name: string): boolean {
  const state = navigation?.getState();
  if (!navigation || !state) return true;
  const count = state.index - positionOf(state, name);
  if (count <= 0) return true;
  // Without a source of its own the action would start from the tab bar, which has nothing to pop.
  navigation.dispatch({ type: 'POP', payload: { count }, source: undefined, target: state.key });
  const left = navigation.getState();
  return left.routes[left.index]?.name === name;
}

/**
 * Closes every screen that lies above the tab bar. False when there is no tab bar, or when a
 * screen above it must not be left now.
 */
export function closeAboveTabs(): boolean {
  if (!tabs) return false;
  return closeAbove(tabs.getParent<TabsNavigation>(), '(app)') && closeAbove(tabs, '(tabs)');
}

/** Selects a tab and leaves its stack as it is. True when the tab has a stack already. */
export function selectTab(name: string): boolean {
  const state = tabs?.getState();
  const bar = state?.routes[positionOf(state, '(tabs)')]?.state;
  if (!tabs || !bar?.key) return false;
  tabs.dispatch({ type: 'JUMP_TO', payload: { name }, source: undefined, target: bar.key });
  return bar.routes.some((route) => route.name === name && route.state !== undefined);
}
