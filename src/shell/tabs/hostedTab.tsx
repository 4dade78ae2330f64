import type { ComponentType } from 'react';
import type { TabName } from '@/components/navigation/tabRegistry';
import {
  HostedInMoreContext,
  useOverflowTabTitle,
} from '@/components/navigation/tabRoot/hostedInMore';

/** A tab's root screen that another tab shows in its own stack: with the tab's title and a way back. */
export const hostedTab = (name: TabName, Screen: ComponentType) =>
  function HostedTab() {
    return (
      <HostedInMoreContext value={useOverflowTabTitle(name)}>
        <Screen />
      </HostedInMoreContext>
    );
  };
