import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import { addBreadcrumb } from '@/utils/crashReporting';
import { mapChanged } from '@/utils/mapChanged';
import { findAssessment, withAssessmentCounts } from './assessmentOrder';
import {
  fetchContentItem,
  fetchModuleAssessments,
  type LearningComponent,
  learningKeys,
  type ModuleAssessment,
  type StoredTestQuestion,
  type TestInstance,
} from './learningService';

/** Changes what has been read before; a read under way would bring the time before the change. */
function editRead<Data>(queryKey: QueryKey, edit: (data: Data) => Data): void {
  const filters = { queryKey, exact: true };
  const { fetchStatus = 'idle' } = queryClient.getQueryState(queryKey) ?? {};
  void queryClient.cancelQueries(filters);
  queryClient.setQueryData<Data>(queryKey, (data) => data && edit(data));
  if (fetchStatus === 'idle') return;
  addBreadcrumb({ category: 'learning', level: 'info', message: 'learning.test.reread_restarted' });
  void queryClient.invalidateQueries(filters);
}

export function writeTestRecord(itemId: number, edit: (test: TestInstance) => TestInstance): void {
  editRead<LearningComponent>(learningKeys.contentItem(itemId), (item) =>
    item.instance_type === 'test' ? { ...item, instance: edit(item.instance) } : item,
  );
}

export function writeAssessmentRecord(
  moduleId: number,
  testId: number,
  edit: (assessment: ModuleAssessment) => ModuleAssessment,
): void {
  editRead<ModuleAssessment[]>(learningKeys.moduleAssessments(moduleId), (assessments) =>
    mapChanged(assessments, (assessment) =>
      assessment.id === testId ? withAssessmentCounts(edit(assessment)) : assessment,
    ),
  );
}

/** Asks the server again at once, and fails at once when it can't be reached. */
async function readAgain<Data>(queryKey: QueryKey, queryFn: () => Promise<Data>): Promise<Data> {
  await queryClient.cancelQueries({ queryKey, exact: true });
  return queryClient.fetchQuery({ queryKey, queryFn, staleTime: 0, retry: false });
}

type StoredQuestions = Promise<readonly StoredTestQuestion[]>;

export async function rereadTestQuestions(itemId: number): StoredQuestions {
  const item = await readAgain(learningKeys.contentItem(itemId), () => fetchContentItem(itemId));
  return item.instance_type === 'test' ? item.instance.questions : [];
}

export async function rereadAssessmentQuestions(moduleId: number, testId: number): StoredQuestions {
  const assessments = await readAgain(learningKeys.moduleAssessments(moduleId), () =>
    fetchModuleAssessments(moduleId),
  );
  return findAssessment(assessments, testId)?.questions ?? [];
}
