import { useMemo } from 'react';
import { type Translate, useTranslation } from '@/localization';

/** The texts of one card. */
export type WidgetLabels = ReturnType<typeof buildWidgetLabels>;

const buildWidgetLabels = (t: Translate) => ({
  title: t('v3.chat.qanda.expertAnswer.title'),
  searching: t('v3.chat.qanda.expertAnswer.searching'),
  solving: t('v3.chat.qanda.expertAnswer.solving'),
  reportedTitle: t('v3.chat.qanda.expertAnswer.reportedTitle'),
  reportedReasonLabel: t('v3.chat.qanda.expertAnswer.reportedReasonLabel'),
  defaultImageAlt: t('v3.expertAnswer.answered.defaultImageAlt'),
  /** Its places for the numbers are still open. */
  imageCounter: t('v3.expertAnswer.lightbox.imageCounter'),
  viewFullImage: t('v3.expertAnswer.image.viewFull'),
  videoErrorTitle: t('v3.expertAnswer.videoError.title'),
  videoErrorDescription: t('v3.expertAnswer.videoError.description'),
  videoErrorRetry: t('v3.expertAnswer.videoError.retry'),
  imageErrorTitle: t('v3.expertAnswer.imageError.title'),
  imageErrorDescription: t('v3.expertAnswer.imageError.description'),
  imageErrorRetry: t('v3.expertAnswer.imageError.retry'),
});

export function useWidgetLabels(): WidgetLabels {
  const { t } = useTranslation();
  return useMemo(() => buildWidgetLabels(t), [t]);
}
