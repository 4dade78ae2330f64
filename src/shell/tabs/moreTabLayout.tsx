import { TabStack } from '@/components/navigation/tabStack';
import { useTranslation } from '@/localization';
import { resetStack, type ScreenListeners, TabRootStack } from './tabRootStack';
import { withTabRootBeneath } from './tabRoutes';
import { useHostedHeader } from './useHostedHeader';
import { useSettingsScreens } from './useSettingsScreens';

const listeners: ScreenListeners = ({ navigation }) => ({
  focus: () => resetStack(navigation, withTabRootBeneath),
});

const nameOf = (params: object | undefined): string | undefined =>
  params && 'name' in params && typeof params.name === 'string' ? params.name : undefined;

/** The stack of the overflow tab: its list, the tabs it hosts, and copies of their screens. */
export function MoreTabLayout() {
  const { t } = useTranslation();
  const hosted = useHostedHeader();

  const settingsScreens = useSettingsScreens();
  return (
    <TabRootStack title={t('v3.tabbar.more.label')} screenListeners={listeners}>
      <TabStack.Screen name="[name]" options={({ route }) => hosted(nameOf(route.params))} />
      <TabStack.Screen name="coach/tasks/index" options={hosted('tasks')} />
      <TabStack.Screen name="coach/calendar/index" options={hosted('calendar')} />
      {settingsScreens.map(([name, options]) => (
        <TabStack.Screen key={name} name={`settings/${name}`} options={options} />
      ))}
    </TabRootStack>
  );
}
