import { LASTING, useLearningRecord } from './learningQuery';
import { fetchPathCourses, learningKeys } from './learningService';

export const usePathCourses = (pathId?: number) =>
  useLearningRecord({ id: pathId, key: learningKeys.pathCourses, read: fetchPathCourses }, LASTING);
