import { Stack, useLocalSearchParams } from 'expo-router';
import { isTabName } from '@/components/navigation/tabRegistry';
import {
  HostedInMoreContext,
  useOverflowTabTitle,
} from '@/components/navigation/tabRoot/hostedInMore';
import { useTabRootHeader } from '@/components/navigation/tabRoot/tabRootHeader';
import { OVERFLOW_SCREENS } from './overflowScreens';
import { TabPlaceholder } from './tabPlaceholder';
import { SETTINGS_PAGE_COLOR_TOKEN } from './useHostedHeader';

/** The settings screen leaves its header to its own tab's stack. */
const HEADERLESS_TAB = 'settings';

function FallbackHeader({ title, isSettings }: { title: string; isSettings: boolean }) {
  const { options } = useTabRootHeader({
    title,
    layout: 'fixed',
    pageColorToken: isSettings ? SETTINGS_PAGE_COLOR_TOKEN : undefined,
  });
  return <Stack.Screen options={options} />;
}

/** A tab's root screen inside the overflow tab, with a way back to the list. */
export function MoreDestination() {
  const { name = '' } = useLocalSearchParams<{ name: string }>();
  const title = useOverflowTabTitle(name);
  const tab = isTabName(name) ? name : undefined;
  const HostedScreen = tab && OVERFLOW_SCREENS[tab];
  const isSettings = tab === HEADERLESS_TAB;

  return (
    <HostedInMoreContext value={title}>
      {(isSettings || !HostedScreen) && <FallbackHeader title={title} isSettings={isSettings} />}
      {HostedScreen ? <HostedScreen /> : <TabPlaceholder titleKey="v3.tabbar.more.label" />}
    </HostedInMoreContext>
  );
}
