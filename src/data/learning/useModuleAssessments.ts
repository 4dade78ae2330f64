import { SHORT, useLearningRecord } from './learningQuery';
import { fetchModuleAssessments, learningKeys } from './learningService';

/** A module's assessment tests, in the order in which they are taken. */
export const useModuleAssessments = (
  moduleId?: number,
  isEnabled = true,
  { readOnOpen = false, rereadOnForeground = false } = {},
) =>
  useLearningRecord(
    { id: moduleId, key: learningKeys.moduleAssessments, read: fetchModuleAssessments, isEnabled },
    {
      ...SHORT,
      ...(readOnOpen && { refetchOnMount: 'always' }),
      refetchOnWindowFocus: rereadOnForeground && 'always',
    },
  );
