import type { TranslateFn } from '@/localization';

type CardListKind = 'catalog' | 'course';

export const cardListLabels = (t: TranslateFn, kind: CardListKind) => ({
  error: {
    title: t('v3.learning.common.errorTitle'),
    description: t('v3.learning.common.errorDescription'),
    retryButton: t('v3.common.retry'),
  },
  emptyStates: {
    empty: {
      title: t(`v3.learning.${kind}.emptyTitle`),
      description: t(`v3.learning.${kind}.emptyDescription`),
    },
    unreachable: {
      title: t('v3.learning.common.unreachableTitle'),
      description: t('v3.learning.common.unreachableDescription'),
    },
  },
  unreachableActionButton: t('v3.learning.common.unreachableAction'),
});
export type CardListLabels = ReturnType<typeof cardListLabels>;

export const cardListA11yLabels = (t: TranslateFn, kind: CardListKind) => ({
  list: t(
    kind === 'catalog'
      ? 'v3.learning.catalog.a11y.courseList'
      : 'v3.learning.course.a11y.moduleList',
  ),
  loading: t('v3.learning.common.a11y.loading'),
});
export type CardListA11yLabels = ReturnType<typeof cardListA11yLabels>;
