import type { ComponentType } from 'react';
import type { TabName } from '@/components/navigation/tabRegistry';
import { HomeScreen } from '@/screens/Conversations/inbox/homeScreen';

/**
 * The root screen that the overflow tab shows for each tab. Imported by the route of the overflow
 * tab alone: it pulls in the root screens of all features.
 */
export const OVERFLOW_SCREENS: Partial<Record<TabName, ComponentType>> = {
  inbox: HomeScreen,
};
