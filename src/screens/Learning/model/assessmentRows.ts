import {
  type AssessmentState,
  openTest,
  resolveGateIndex,
  resolveServerState,
} from '@/data/learning/assessmentOrder';
import type { ModuleAssessment } from '@/data/learning/learningService';
import type { TranslateFn } from '@/localization';
import type { ContentRow } from './contentRows';
import { countSentence } from './counts';

export type AssessmentRowState = AssessmentState | 'not_yet_open';

/** Why a test can't be opened yet, in the words of an alert. */
export type OrderNotice = { title: string; description: string; dismissButton: string };

export function resolveRowState(
  assessments: readonly ModuleAssessment[],
  index: number,
): AssessmentRowState {
  const assessment = assessments[index];
  if (!assessment) return 'not_yet_open';
  const state = resolveServerState(assessment);
  return state !== 'completed' && index > resolveGateIndex(assessments) ? 'not_yet_open' : state;
}

type RowProgress = Pick<ContentRow, 'description' | 'status'>;

function rowProgress(
  { question_count, answered_count, remaining_count, result }: ModuleAssessment,
  state: AssessmentRowState,
  t: TranslateFn,
): RowProgress {
  if (state === 'in_progress') {
    return {
      description: countSentence(t, 'questionsRemaining', remaining_count),
      status: { state: 'partial', value: answered_count, max: question_count },
    };
  }
  const description = countSentence(t, 'questionCount', question_count);
  if (state === 'not_yet_open') return { description, status: { state: 'shut' } };
  if (state === 'not_started') return { description, status: { state: 'idle' } };
  if (!result) return { description, status: { state: 'done' } };
  const { correct, incorrect: wrong, unanswered: blank } = result;
  return {
    description: t('v3.learning.item.testResult', { correct, wrong, blank }),
    status: { state: 'done' },
  };
}

export const toAssessmentRow = (
  assessment: ModuleAssessment,
  state: AssessmentRowState,
  t: TranslateFn,
): ContentRow => ({
  id: String(assessment.id),
  kind: 'test',
  title: assessment.name.trim() || t('v3.learning.item.untitledTest'),
  ...rowProgress(assessment, state, t),
});

export function orderNotice(
  assessments: readonly ModuleAssessment[],
  t: TranslateFn,
): OrderNotice | undefined {
  const open = openTest(assessments);
  return (
    open && {
      title: t('v3.learning.assessment.locked.title'),
      description: t('v3.learning.assessment.locked.description', { test: open.name }),
      dismissButton: t('v3.common.ok'),
    }
  );
}
