import { apiGet } from '@/api/client';
import { API_BASE_URL } from '@/api/config';

const LEARNER_URL = `${API_BASE_URL}/learning/api/v2/learner`;

/** A learning path of the student. */
export type LearningSource = { id: number; name: string };

/** A video lesson or a practice test. */
export type LearningComponent = { id: number };

export const LEARNING_QUERY_KEY_ROOT = 'learning';

export const learningKeys = {
  all: [LEARNING_QUERY_KEY_ROOT] as const,
  sources: () => [...learningKeys.all, 'sources'] as const,
};

export async function fetchLearningSources(): Promise<LearningSource[]> {
  const sources = await apiGet<LearningSource[]>(`${LEARNER_URL}/sources/`);
  return sources.filter((source) => source.id !== 0);
}

export const fetchContentItem = (id: number) =>
  apiGet<LearningComponent>(`${LEARNER_URL}/component/${id}/`);
