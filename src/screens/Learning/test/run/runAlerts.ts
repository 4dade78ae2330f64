import type { TranslateFn } from '@/localization';
import type { QueuedAlert } from './alertQueue';

export const questionGoneAlert = (t: TranslateFn): QueuedAlert => ({
  title: t('v3.learning.test.answer.notInTestTitle'),
  message: t('v3.learning.test.answer.notInTestDescription'),
  buttons: [{ text: t('v3.common.ok') }],
});

export const finishedElsewhereAlert = (t: TranslateFn): QueuedAlert => ({
  title: t('v3.learning.test.finishedElsewhere.title'),
  message: t('v3.learning.test.finishedElsewhere.description'),
  buttons: [{ text: t('v3.learning.test.finishedElsewhere.action') }],
});

type LateAnswer = { position: number; isUnconfirmed: boolean; retry: () => void };

/** For an answer that failed after the student had left its question. */
export function lateAnswerAlert(
  t: TranslateFn,
  { position, isUnconfirmed, retry }: LateAnswer,
): QueuedAlert {
  const kind = isUnconfirmed ? 'lateUnconfirmed' : 'lateError';
  return {
    title: t(`v3.learning.test.answer.${kind}Title`, { position }),
    message: t(`v3.learning.test.answer.${kind}Description`),
    buttons: [
      { text: t('v3.learning.test.answer.lateDismiss'), style: 'cancel' },
      { text: t('v3.learning.test.answer.lateRetry'), onPress: retry },
    ],
  };
}
