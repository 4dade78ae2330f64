import { TabStack } from '@/components/navigation/tabStack';
import { type TranslationKey, useTranslation } from '@/localization';
import { screen as coaching } from '@/screens/Coaching';
import { InboxPanelHost } from '@/screens/Conversations/inbox/split/inboxPanel';
import { screen as examClub } from '@/screens/ExamClub';
import { screen as liveCourses } from '@/screens/LiveCourses';
import { screen as settings } from '@/screens/Settings';
import { TabRootStack } from './tabRootStack';
import { useHostedHeader } from './useHostedHeader';
import { useSettingsScreens } from './useSettingsScreens';

/** The stack of a tab that has nothing to say of its screens but its title. */
function FeatureTabLayout({ titleKey }: { titleKey: TranslationKey }) {
  const { t } = useTranslation();
  return <TabRootStack title={t(titleKey)} />;
}

export const InboxDrawerLayout = () => (
  <InboxPanelHost>
    <FeatureTabLayout titleKey="v3.tabs.inbox" />
  </InboxPanelHost>
);
export const CalendarTabLayout = () => <FeatureTabLayout titleKey="v3.tabs.calendar" />;
export const CoursesTabLayout = () => <FeatureTabLayout titleKey="v3.tabs.courses" />;
export const ExamClubTabLayout = () => <FeatureTabLayout titleKey="v3.mockTestClub.title" />;
export const LiveCoursesLayout = () => <FeatureTabLayout titleKey="v3.liveCourses.home.title" />;
export const TasksTabLayout = () => <FeatureTabLayout titleKey="v3.tasks.page.title" />;

export const ExamClubTabRoot = examClub('MockTestClubHubScreen');
export const LiveCoursesTabRoot = liveCourses('LiveCoursesHomeScreen');
export const SettingsTabRoot = settings('SettingsScreen');
export const GatedCoachingTab = coaching('CoachingHubScreen');

/** The coaching tab also shows the tasks and the calendar, with a way back to its own root. */
export function CoachTabLayout() {
  const { t } = useTranslation();
  const hosted = useHostedHeader();
  return (
    <TabRootStack title={t('v3.coaching.page.title')}>
      <TabStack.Screen name="tasks/index" options={hosted('tasks')} />
      <TabStack.Screen name="calendar/index" options={hosted('calendar')} />
    </TabRootStack>
  );
}

export function SettingsLayout() {
  const { t } = useTranslation();
  const screens = useSettingsScreens({ withWebPage: true });
  return (
    <TabRootStack title={t('v3.profile.page.title')}>
      {screens.map(([name, options]) => (
        <TabStack.Screen key={name} name={name} options={options} />
      ))}
    </TabRootStack>
  );
}
