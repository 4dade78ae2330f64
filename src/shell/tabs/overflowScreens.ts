import type { ComponentType } from 'react';
import type { TabName } from '@/components/navigation/tabRegistry';
import { screen as conversations } from '@/screens/Conversations';
import {
  CalendarTabRoot,
  CoachTabRoot,
  CoursesTabRoot,
  ExamClubTabRoot,
  LiveCoursesTabRoot,
  SettingsTabRoot,
  TasksTabRoot,
} from './featureTabs';

/** The root screen that the overflow tab shows for each tab. */
export const OVERFLOW_SCREENS: Record<TabName, ComponentType> = {
  inbox: conversations('HomeScreen'),
  coach: CoachTabRoot,
  'live-courses': LiveCoursesTabRoot,
  'exam-club': ExamClubTabRoot,
  courses: CoursesTabRoot,
  calendar: CalendarTabRoot,
  tasks: TasksTabRoot,
  settings: SettingsTabRoot,
};
