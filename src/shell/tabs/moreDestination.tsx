import { useLocalSearchParams } from 'expo-router';
import { isTabName } from '@/components/navigation/tabRegistry';
import {
  HostedInMoreContext,
  useOverflowTabTitle,
} from '@/components/navigation/tabRoot/hostedInMore';
import { OVERFLOW_SCREENS } from './overflowScreens';
import { TabPlaceholder } from './tabPlaceholder';

/** A tab's root screen inside the overflow tab, with a way back to the list. */
export function MoreDestination() {
  const { name = '' } = useLocalSearchParams<{ name: string }>();
  const title = useOverflowTabTitle(name);
  const HostedScreen = isTabName(name) ? OVERFLOW_SCREENS[name] : undefined;

  return (
    <HostedInMoreContext value={title}>
      {HostedScreen ? <HostedScreen /> : <TabPlaceholder titleKey="v3.tabbar.more.label" />}
    </HostedInMoreContext>
  );
}
