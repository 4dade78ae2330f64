import { leafScreen } from '@/screens/Learning';

export default leafScreen('LearningAssessmentScreen');
