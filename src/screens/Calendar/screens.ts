export { EventSheetScreen } from './event/eventSheetScreen';
export { CalendarScreen, CoachCalendarScreen } from './week/calendarScreen';
