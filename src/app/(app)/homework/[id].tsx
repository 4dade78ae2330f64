import { homeworkScreen } from '@/screens/Tasks';

export default homeworkScreen('HomeworkSolveScreen');
