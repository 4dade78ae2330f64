import { LASTING, useLearningRecord } from './learningQuery';
import { fetchCourseModules, learningKeys } from './learningService';

export const useCourseModules = (courseId?: number) =>
  useLearningRecord(
    { id: courseId, key: learningKeys.courseModules, read: fetchCourseModules },
    LASTING,
  );
