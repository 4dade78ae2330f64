import type { ModuleAssessment } from './learningService';

export type AssessmentState = 'completed' | 'in_progress' | 'not_started';

export function resolveServerState(assessment: ModuleAssessment): AssessmentState {
  if (assessment.state) return assessment.state;
  if (assessment.finished_at) return 'completed';
  return assessment.answered_count > 0 ? 'in_progress' : 'not_started';
}

const isCompleted = (assessment: ModuleAssessment) =>
  resolveServerState(assessment) === 'completed';

/**
 * The place of the one assessment that is open to be taken: the first that isn't completed, or the
 * last when all are; -1 when there is none.
 */
export function resolveGateIndex(assessments: readonly ModuleAssessment[]): number {
  const index = assessments.findIndex((assessment) => !isCompleted(assessment));
  return index < 0 ? assessments.length - 1 : index;
}

export const openTest = (assessments: readonly ModuleAssessment[]): ModuleAssessment | undefined =>
  assessments[resolveGateIndex(assessments)];

export const findAssessment = (assessments: readonly ModuleAssessment[], testId: number) =>
  assessments.find(({ id }) => id === testId);

/** A completed test can always be opened again. */
export function isTestOpen(assessments: readonly ModuleAssessment[], testId: number): boolean {
  const index = assessments.findIndex(({ id }) => id === testId);
  const assessment = assessments[index];
  if (!assessment) return false;
  return isCompleted(assessment) || index <= resolveGateIndex(assessments);
}

/** Counts and state of an assessment that the app itself has changed. */
export function withAssessmentCounts(assessment: ModuleAssessment): ModuleAssessment {
  const answered = assessment.questions.filter(({ is_seen }) => is_seen).length;
  const begun = answered > 0 ? 'in_progress' : 'not_started';
  return {
    ...assessment,
    answered_count: answered,
    remaining_count: Math.max(assessment.question_count - answered, 0),
    state: assessment.finished_at ? 'completed' : begun,
  };
}
