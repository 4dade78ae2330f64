import type { ComponentType } from 'react';
import type { TabName } from '@/components/navigation/tabRegistry';
import { screen as conversations } from '@/screens/Conversations';

/** The root screen that the overflow tab shows for each tab. */
export const OVERFLOW_SCREENS: Partial<Record<TabName, ComponentType>> = {
  inbox: conversations('HomeScreen'),
};
