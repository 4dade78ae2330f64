import { retryReads } from '@/api/retry';
import { learningKeys } from '@/data/learning/learningService';
import { useModuleAssessments } from '@/data/learning/useModuleAssessments';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { assessmentSurfaceA11yLabels, assessmentSurfaceLabels } from '../labels/moduleLabels';
import { orderNotice, resolveRowState, toAssessmentRow } from '../model/assessmentRows';
import { resolveBodyState } from '../model/contentRows';

/** A module's assessment tests, read once the student wants to see them. */
export function useMeasureSurface(moduleId: number | undefined, isShown: boolean) {
  const { t } = useTranslation();
  const { isOnline } = useNetworkState();
  const assessments = useModuleAssessments(moduleId, isShown);
  const list = assessments.data ?? [];
  return {
    rows: list.map((assessment, index) =>
      toAssessmentRow(assessment, resolveRowState(list, index), t),
    ),
    state: resolveBodyState({ ...assessments, isOnline, hasData: assessments.data !== undefined }),
    notice: orderNotice(list, t),
    labels: assessmentSurfaceLabels(t),
    a11yLabels: assessmentSurfaceA11yLabels(t),
    onRetry: () => retryReads({ queryKey: learningKeys.moduleAssessments(moduleId ?? 0) }),
  };
}
