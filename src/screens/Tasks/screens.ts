export { TaskSheetScreen } from './completion/taskSheetScreen';
export { TasksScreen } from './week/tasksScreen';
