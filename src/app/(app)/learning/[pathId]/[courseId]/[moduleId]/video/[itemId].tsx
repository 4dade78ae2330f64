import { leafScreen } from '@/screens/Learning';

export default leafScreen('LearningVideoScreen');
