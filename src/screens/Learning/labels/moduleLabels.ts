import type { TranslateFn } from '@/localization';
import type { EvaluationData } from '../model/evaluation';

/** `topicTitle` still has its placeholders. */
export const contentListLabels = (t: TranslateFn) => ({
  topicTitle: t('v3.learning.concept.title'),
  untitledTopic: t('v3.learning.concept.untitled'),
  empty: {
    title: t('v3.learning.module.emptyTitle'),
    description: t('v3.learning.module.emptyDescription'),
  },
  emptyTopic: {
    title: t('v3.learning.concept.emptyTitle'),
    description: t('v3.learning.concept.emptyDescription'),
  },
  errorTopic: {
    title: t('v3.learning.common.errorTitle'),
    description: t('v3.learning.concept.errorDescription'),
    retryButton: t('v3.common.retry'),
  },
});
export type ContentListLabels = ReturnType<typeof contentListLabels>;

const rowA11yLabels = (t: TranslateFn) => ({
  row: t('v3.learning.item.a11y.row'),
  completed: t('v3.learning.item.a11y.completed'),
  video: t('v3.learning.item.a11y.video'),
  test: t('v3.learning.item.a11y.test'),
});
export type RowA11yLabels = ReturnType<typeof rowA11yLabels> & { shut?: string };

/** All but `list` and the status words still have their placeholders. */
export const contentListA11yLabels = (t: TranslateFn) => ({
  list: t('v3.learning.concept.a11y.list'),
  topicContent: t('v3.learning.concept.a11y.content'),
  topicCompletion: t('v3.learning.module.a11y.conceptCompletion'),
  topicLoading: t('v3.learning.concept.a11y.loading'),
  topicError: t('v3.learning.concept.a11y.error'),
  topicRetry: t('v3.learning.concept.a11y.retry'),
  item: rowA11yLabels(t),
});
export type ContentListA11yLabels = ReturnType<typeof contentListA11yLabels>;

export const moduleScreenLabels = (t: TranslateFn) => ({
  list: contentListLabels(t),
  surfaces: {
    learn: t('v3.learning.module.tabs.learn'),
    measure: t('v3.learning.module.tabs.measure'),
    evaluate: t('v3.learning.module.tabs.evaluate'),
  },
  error: {
    title: t('v3.learning.common.errorTitle'),
    description: t('v3.learning.module.errorDescription'),
    retryButton: t('v3.common.retry'),
  },
  unreachable: {
    title: t('v3.learning.common.unreachableTitle'),
    description: t('v3.learning.module.unreachableDescription'),
    unreachableActionButton: t('v3.learning.common.unreachableAction'),
  },
});
export type ModuleScreenLabels = ReturnType<typeof moduleScreenLabels>;

export const moduleScreenA11yLabels = (t: TranslateFn) => ({
  loading: t('v3.learning.module.a11y.loading'),
  surfaces: t('v3.learning.module.a11y.tabs'),
  list: contentListA11yLabels(t),
});
export type ModuleScreenA11yLabels = ReturnType<typeof moduleScreenA11yLabels>;

export const assessmentSurfaceLabels = (t: TranslateFn) => ({
  empty: {
    title: t('v3.learning.assessment.empty.title'),
    description: t('v3.learning.assessment.empty.description'),
  },
  error: {
    title: t('v3.learning.assessment.error.title'),
    description: t('v3.learning.assessment.error.description'),
    retryButton: t('v3.learning.assessment.error.retry'),
  },
});
export type AssessmentSurfaceLabels = ReturnType<typeof assessmentSurfaceLabels>;

export const assessmentSurfaceA11yLabels = (t: TranslateFn) => ({
  list: t('v3.learning.assessment.a11y.list'),
  loading: t('v3.learning.assessment.a11y.loading'),
  row: { ...rowA11yLabels(t), shut: t('v3.learning.assessment.a11y.locked') },
});
export type AssessmentSurfaceA11yLabels = ReturnType<typeof assessmentSurfaceA11yLabels>;

export function evaluationSurfaceLabels(t: TranslateFn) {
  const counts = {
    correct: t('v3.learning.report.correct'),
    wrong: t('v3.learning.report.wrong'),
    blank: t('v3.learning.report.blank'),
  };
  return {
    freshnessRule: t('v3.learning.report.updateRule'),
    tiles: {
      tests: t('v3.learning.report.tests'),
      questions: t('v3.learning.report.questions'),
      ...counts,
      rate: t('v3.learning.report.rate'),
    },
    analysis: {
      title: t('v3.learning.report.analysis.title'),
      caption: t('v3.learning.report.analysis.caption'),
      conceptColumn: t('v3.learning.report.analysis.conceptColumn'),
      ...counts,
      rate: t('v3.learning.common.success'),
    },
    empty: {
      title: t('v3.learning.report.empty.title'),
      description: t('v3.learning.report.empty.description'),
      actionButton: t('v3.learning.report.empty.action'),
    },
    error: {
      title: t('v3.learning.report.error.title'),
      description: t('v3.learning.report.error.description'),
      retryButton: t('v3.learning.report.error.retry'),
    },
  };
}
export type EvaluationSurfaceLabels = ReturnType<typeof evaluationSurfaceLabels>;

export const evaluationSurfaceA11yLabels = (
  t: TranslateFn,
  distribution: EvaluationData['distribution'],
) => ({
  loading: t('v3.learning.report.a11y.loading'),
  strip: t('v3.learning.test.a11y.scoreStrip', distribution),
});
export type EvaluationSurfaceA11yLabels = ReturnType<typeof evaluationSurfaceA11yLabels>;
