export { LearningLeafPane } from './module/learningLeafPane';
export { LearningAssessmentScreen } from './test/assessment';
export { LearningTestScreen } from './test/practiceTest';
export { LearningVideoScreen } from './video/learningVideo';
