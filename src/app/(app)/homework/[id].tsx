import { screen } from '@/screens/Tasks';

export default screen('HomeworkSolveScreen');
