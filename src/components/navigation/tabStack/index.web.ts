import type { Stack } from 'expo-router';
import PlainStack from 'expo-router/build/layouts/StackClient';
import { StackScreen } from 'expo-router/build/layouts/stack-utils';

/**
 * With sheets switched on, the router's browser stack drops screen listeners and its own rules for
 * repeated screens. A tab needs both and has no sheets.
 */
export const TabStack = Object.assign(PlainStack, { Screen: StackScreen }) as typeof Stack;
