export { LearningAssessmentScreen } from './test/assessment';
export { LearningTestScreen } from './test/practiceTest';
export { LearningVideoScreen } from './video/learningVideo';
