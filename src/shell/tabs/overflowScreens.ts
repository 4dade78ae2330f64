import type { ComponentType } from 'react';
import type { TabName } from '@/components/navigation/tabRegistry';
import { screen as calendar } from '@/screens/Calendar';
import { screen as conversations } from '@/screens/Conversations';
import { screen as learning } from '@/screens/Learning';
import { screen as tasks } from '@/screens/Tasks';
import {
  ExamClubTabRoot,
  GatedCoachingTab,
  LiveCoursesTabRoot,
  SettingsTabRoot,
} from './featureTabs';

/** The root screen that the overflow tab shows for each tab. */
export const OVERFLOW_SCREENS: Record<TabName, ComponentType> = {
  inbox: conversations('HomeScreen'),
  coach: GatedCoachingTab,
  'live-courses': LiveCoursesTabRoot,
  'exam-club': ExamClubTabRoot,
  courses: learning('LearningCatalogScreen'),
  calendar: calendar('CalendarScreen'),
  tasks: tasks('TasksScreen'),
  settings: SettingsTabRoot,
};
