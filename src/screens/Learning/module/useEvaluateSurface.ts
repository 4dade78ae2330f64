import { retryReads } from '@/api/retry';
import { learningKeys } from '@/data/learning/learningService';
import { useModuleEvaluation } from '@/data/learning/useModuleEvaluation';
import { useAppLocale, useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { evaluationSurfaceA11yLabels, evaluationSurfaceLabels } from '../labels/moduleLabels';
import { toEvaluationData } from '../model/evaluation';
import { resolveEvaluationSurfaceState } from '../model/screenStates';

const NO_ANSWERS = { correct: 0, wrong: 0, blank: 0 };

/** The report on a module's tests, read once the student wants to see it. */
export function useEvaluateSurface(moduleId: number | undefined, isShown: boolean) {
  const { t } = useTranslation();
  const locale = useAppLocale();
  const { isOnline } = useNetworkState();
  const evaluation = useModuleEvaluation(moduleId, isShown);
  const data = evaluation.data && toEvaluationData(evaluation.data, t, locale);
  return {
    data,
    state: resolveEvaluationSurfaceState(evaluation, data !== undefined, { isOnline }),
    labels: evaluationSurfaceLabels(t),
    a11yLabels: evaluationSurfaceA11yLabels(t, data?.distribution ?? NO_ANSWERS),
    onRetry: () => retryReads({ queryKey: learningKeys.moduleEvaluation(moduleId ?? 0) }),
  };
}
