export { HomeworkSolveScreen } from './homework/homeworkSolveScreen';
