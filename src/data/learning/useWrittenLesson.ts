import { LASTING, useLearningRecord } from './learningQuery';
import { fetchWrittenLesson, learningKeys } from './learningService';

export const useWrittenLesson = (videoId?: number, isEnabled = false) =>
  useLearningRecord(
    { id: videoId, key: learningKeys.writtenLesson, read: fetchWrittenLesson, isEnabled },
    LASTING,
  );
