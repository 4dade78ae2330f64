import {
  CommonActions,
  type ParamListBase,
  type StackNavigationState,
} from 'expo-router/react-navigation';
import type { ComponentProps, ReactNode } from 'react';
import { useNativeHeaderChrome } from '@/components/navigation/nativeHeader';
import { TAB_ROOT_BAR_OPTIONS } from '@/components/navigation/tabRoot/tabRootHeader';
import { TabStack } from '@/components/navigation/tabStack';
import { type StackRoute, withAnchorBeneath } from './tabRoutes';

export type ScreenListeners = NonNullable<ComponentProps<typeof TabStack>['screenListeners']>;
type ListenersFor = Extract<ScreenListeners, (...args: never[]) => unknown>;
type StackNavigation = Parameters<ListenersFor>[0]['navigation'];

/** Puts routes beneath the focused screen; null leaves the stack as it is. */
export function resetStack(
  navigation: StackNavigation,
  change: (routes: StackNavigationState<ParamListBase>['routes']) => readonly StackRoute[] | null,
): void {
  const state: StackNavigationState<ParamListBase> = navigation.getState();
  const routes = change(state.routes);
  if (!routes) return;
  const next = { ...state, routes: [...routes], index: routes.length - 1 };
  navigation.dispatch({ ...CommonActions.reset(next), target: state.key });
}

let isMoving = false;

/** Whether a screen of the selected tab is moving in or out. */
export const isTabScreenMoving = (): boolean => isMoving;

const rest = () => {
  isMoving = false;
};

/** The listeners of a tab's stack, which also see to it that its root is beneath every screen. */
export function withAnchorListeners(listeners: ScreenListeners | undefined): ListenersFor {
  return (screen) => {
    const own = typeof listeners === 'function' ? listeners(screen) : listeners;
    return {
      ...own,
      transitionStart: () => {
        isMoving = true;
      },
      transitionEnd: rest,
      gestureCancel: rest,
      focus: (event) => {
        resetStack(screen.navigation, withAnchorBeneath);
        own?.focus?.(event);
      },
    };
  };
}

type TabRootStackProps = {
  /** The root screen's title. */
  title: string;
  /** The declarations of further screens. */
  children?: ReactNode;
  screenListeners?: ScreenListeners;
};

/** The stack of a tab: its root with a header, the other screens draw their own. */
export function TabRootStack({ title, children, screenListeners }: TabRootStackProps) {
  const chrome = useNativeHeaderChrome();
  return (
    <TabStack
      screenOptions={{ headerShown: false }}
      screenListeners={withAnchorListeners(screenListeners)}
    >
      <TabStack.Screen name="index" options={{ ...chrome, ...TAB_ROOT_BAR_OPTIONS, title }} />
      {children}
    </TabStack>
  );
}
