import { useNavigationContainerRef } from 'expo-router';
import {
  type NavigationState,
  type PartialState,
  StackActions,
  TabActions,
} from 'expo-router/react-navigation';
import { useLayoutEffect } from 'react';

type Navigator = ReturnType<typeof useNavigationContainerRef>;
export type State = NavigationState | PartialState<NavigationState>;

/** Set while there is a tab bar. */
let navigator: Navigator | null = null;

/** For the component that draws the tab bar: lets code outside of screens reach it. */
export function useTabsRegistration(): void {
  const container = useNavigationContainerRef();
  useLayoutEffect(() => {
    navigator = container;
    return () => {
      navigator = null;
    };
  }, [container]);
}

export function hasTabs(): boolean {
  return navigator !== null;
}

/** The stack in which a screen lies. */
export function stackWith(name: string, state: State | undefined): State | undefined {
  if (!state || state.routes.some((route) => route.name === name)) return state;
  for (const route of state.routes) {
    const stack = stackWith(name, route.state);
    if (stack) return stack;
  }
  return undefined;
}

/**
 * The stack that a screen lies in, and how many screens lie above it. Read from the root, because a
 * screen's own navigation object may tell of a state that has just passed.
 */
function placeOf(name: string) {
  const stack = stackWith(name, navigator?.getRootState());
  const position = stack?.routes.findLastIndex((route) => route.name === name) ?? -1;
  return { stack, screen: stack?.routes[position], above: (stack?.index ?? position) - position };
}

/** The stack in which the signed-in app lies, with everything in it. */
export function signedInState(): State | undefined {
  return stackWith('(app)', navigator?.getRootState());
}

/**
 * Removes the uppermost screens of one stack, also where it is hidden beneath another.
 * @param from the key of the uppermost one that goes; those above it stay
 */
export function popScreens(stackKey: string, count: number, from?: string): void {
  navigator?.dispatch({ ...StackActions.pop(count), target: stackKey, source: from });
}

/** False when a screen above refused to be removed. */
function closeAbove(name: string): boolean {
  const { stack, above } = placeOf(name);
  if (above <= 0) return true;
  if (stack?.key) popScreens(stack.key, above);
  return placeOf(name).above <= 0;
}

/**
 * Closes every screen that lies above the tab bar. False when there is no tab bar, or when a
 * screen above it must not be left now.
 */
export function closeAboveTabs(): boolean {
  return hasTabs() && closeAbove('(app)') && closeAbove('(tabs)');
}

/** Selects a tab and leaves its stack as it is. True when the tab has a stack already. */
export function selectTab(name: string): boolean {
  const bar = placeOf('(tabs)').screen?.state;
  if (!bar?.key) return false;
  navigator?.dispatch({ ...TabActions.jumpTo(name), target: bar.key });
  return bar.routes.some((route) => route.name === name && route.state !== undefined);
}
