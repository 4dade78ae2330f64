import type { TranslateFn } from '@/localization';

/** `resume` still has its placeholders. */
export const videoScreenLabels = (t: TranslateFn) => ({
  title: t('v3.learning.video.title'),
  video: {
    resume: t('v3.learning.video.resume'),
    errorTitle: t('v3.learning.video.playerErrorTitle'),
    errorDescription: t('v3.learning.video.playerErrorDescription'),
    retryLabel: t('v3.common.retry'),
  },
  pager: { prev: t('v3.learning.pager.prev'), next: t('v3.learning.pager.next') },
  error: {
    title: t('v3.learning.common.errorTitle'),
    description: t('v3.learning.video.errorDescription'),
    retryButton: t('v3.common.retry'),
  },
  unreachable: {
    title: t('v3.learning.common.unreachableTitle'),
    description: t('v3.learning.video.unreachableDescription'),
  },
});
export type VideoScreenLabels = ReturnType<typeof videoScreenLabels>;

/** Those of `video` still have their placeholders. */
export const videoScreenA11yLabels = (t: TranslateFn) => ({
  loading: t('v3.learning.video.a11y.loading'),
  close: t('v3.learning.video.a11y.close'),
  lesson: t('v3.learning.video.a11y.lesson'),
  video: {
    play: t('v3.learning.video.a11y.play'),
    resumePlay: t('v3.learning.video.a11y.resumePlay'),
    video: t('v3.learning.video.a11y.player'),
    duration: t('v3.learning.video.a11y.duration'),
  },
});
export type VideoScreenA11yLabels = ReturnType<typeof videoScreenA11yLabels>;
