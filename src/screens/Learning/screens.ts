export { default as LearningCatalogScreen } from './catalog/learningCatalogRoute';
export { default as LearningCourseScreen } from './course/learningCourseRoute';
