import { useNavigation } from 'expo-router';
import {
  type NavigationProp,
  type NavigationState,
  type ParamListBase,
  StackActions,
  TabActions,
} from 'expo-router/react-navigation';
import { useLayoutEffect } from 'react';

type Navigation = NavigationProp<ParamListBase>;

/** The tab bar's place in the stack of the signed-in area; null while there is none. */
let tabs: Navigation | null = null;

/** Called by the layout of the tab bar, so that code outside of screens can reach it. */
export function useRegisterTabs(): void {
  const navigation = useNavigation<Navigation>();
  useLayoutEffect(() => {
    tabs = navigation;
    return () => {
      if (tabs === navigation) tabs = null;
    };
  }, [navigation]);
}

function positionOf(state: NavigationState, name: string): number {
  return state.routes.findLastIndex((route) => route.name === name);
}

/** False when a screen above refused to be removed. */
function closeAbove(navigation: Navigation | undefined, name: string): boolean {
  const state = navigation?.getState();
  if (!navigation || !state) return true;
  const above = state.index - positionOf(state, name);
  if (above <= 0) return true;
  navigation.dispatch({ ...StackActions.pop(above), source: undefined, target: state.key });
  const { index, ...left } = navigation.getState();
  return left.routes[index]?.name === name;
}

/**
 * Closes every screen that lies above the tab bar. False when there is no tab bar, or when a
 * screen above it must not be left now.
 */
export function closeAboveTabs(): boolean {
  if (!tabs) return false;
  return closeAbove(tabs.getParent<Navigation>(), '(app)') && closeAbove(tabs, '(tabs)');
}

export function hasTabs(): boolean {
  return tabs !== null;
}

/** Selects a tab and leaves its stack as it is. True when the tab has a stack already. */
export function selectTab(name: string): boolean {
  const state = tabs?.getState();
  const bar = state?.routes[positionOf(state, '(tabs)')]?.state;
  if (!tabs || !bar?.key) return false;
  tabs.dispatch({ ...TabActions.jumpTo(name), source: undefined, target: bar.key });
  return bar.routes.some((route) => route.name === name && route.state !== undefined);
}
