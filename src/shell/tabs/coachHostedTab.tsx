import {
  HostedInMoreContext,
  useOverflowTabTitle,
} from '@/components/navigation/tabRoot/hostedInMore';
import { screen as calendar } from '@/screens/Calendar';
import { screen as tasks } from '@/screens/Tasks';

const SCREENS = { calendar: calendar('CoachCalendarScreen'), tasks: tasks('TasksScreen') };

/** Another tab's root screen in the stack of the coaching tab: with that tab's title and a way back. */
function CoachHostedTab({ tab }: { tab: keyof typeof SCREENS }) {
  const Screen = SCREENS[tab];
  return (
    <HostedInMoreContext value={useOverflowTabTitle(tab)}>
      <Screen />
    </HostedInMoreContext>
  );
}

export const CoachHostedCalendarScreen = () => <CoachHostedTab tab="calendar" />;
export const CoachHostedTasksScreen = () => <CoachHostedTab tab="tasks" />;
