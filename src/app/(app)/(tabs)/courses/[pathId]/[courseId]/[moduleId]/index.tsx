import { screen } from '@/screens/Learning';

export default screen('LearningModuleScreen');
