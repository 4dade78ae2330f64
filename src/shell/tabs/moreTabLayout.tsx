import { type HeaderOptions, useNativeHeaderChrome } from '@/components/navigation/nativeHeader';
import { TabStack } from '@/components/navigation/tabStack';
import { useTranslation } from '@/localization';
import { resetStack, type ScreenListeners, TabRootStack } from './tabRootStack';
import { withTabRootBeneath } from './tabRoutes';
import { useHostedHeader } from './useHostedHeader';

const listeners: ScreenListeners = ({ navigation }) => ({
  focus: () => resetStack(navigation, withTabRootBeneath),
});

const nameOf = (params: object | undefined): string | undefined =>
  params && 'name' in params && typeof params.name === 'string' ? params.name : undefined;

/** The stack of the overflow tab: its list, the tabs it hosts, and copies of their screens. */
export function MoreTabLayout() {
  const { t } = useTranslation();
  const hosted = useHostedHeader();
  const chrome = useNativeHeaderChrome();
  const settings: HeaderOptions = {
    ...chrome,
    headerShown: true,
    headerBackButtonDisplayMode: 'minimal',
    animation: 'slide_from_right',
  };

  return (
    <TabRootStack title={t('v3.tabbar.more.label')} screenListeners={listeners}>
      <TabStack.Screen name="[name]" options={({ route }) => hosted(nameOf(route.params))} />
      <TabStack.Screen name="coach/tasks/index" options={hosted('tasks')} />
      <TabStack.Screen name="coach/calendar/index" options={hosted('calendar')} />
      <TabStack.Screen
        name="settings/referral"
        options={{ presentation: 'modal', headerShown: false }}
      />
      <TabStack.Screen
        name="settings/edit-profile"
        options={{
          ...settings,
          title: t('v3.profile.personalInformation.title'),
          headerBackTitle: '',
        }}
      />
      <TabStack.Screen name="settings/parent-invite-code" options={settings} />
      <TabStack.Screen
        name="settings/usage-stats"
        options={{ ...settings, title: t('v3.coaching.studentDetail.tabs.summary') }}
      />
    </TabRootStack>
  );
}
