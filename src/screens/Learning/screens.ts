export { default as LearningCatalogScreen } from './catalog/learningCatalogRoute';
export { default as LearningCourseScreen } from './course/learningCourseRoute';
export { default as LearningModuleScreen } from './module/learningModuleRoute';
