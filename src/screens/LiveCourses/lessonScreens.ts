export { LessonDetailScreen } from './lesson/lessonDetailScreen';
export { PastLessonsScreen } from './past/pastLessonsScreen';
export { LessonRatingScreen } from './rating/lessonRatingScreen';
