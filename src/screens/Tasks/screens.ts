export { TaskSheetScreen } from './completion/taskSheetScreen';
export { HomeworkSolveScreen } from './homework/homeworkSolveScreen';
export { TasksScreen } from './week/tasksScreen';
