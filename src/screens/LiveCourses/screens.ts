export { LiveCoursesHomeScreen } from './home/liveCoursesHomeScreen';
export { LiveProgramDetailScreen } from './programs/liveProgramDetailScreen';
export { ProgramSectionListScreen } from './programs/programSectionListScreen';
export { UpcomingWeekScreen } from './week/upcomingWeekScreen';
