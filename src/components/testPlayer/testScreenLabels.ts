import type { TranslateFn } from '@/localization';
import { TEST_CHOICE_KEYS } from './choices';

/** The visible texts of a test's screen, their placeholders still to be filled. */
export const buildTestScreenLabels = (t: TranslateFn) => ({
  title: t('v3.learning.test.title'),
  reviewButton: t('v3.learning.test.reviewButton'),
  finishButton: t('v3.learning.test.finishButton'),
  error: {
    title: t('v3.learning.test.errorTitle'),
    description: t('v3.learning.test.errorDescription'),
    retryButton: t('v3.learning.test.errorRetry'),
  },
  unreachable: {
    title: t('v3.learning.test.unreachableTitle'),
    description: t('v3.learning.test.unreachableDescription'),
    actionButton: t('v3.learning.test.unreachableAction'),
  },
  player: {
    choiceKeys: [...TEST_CHOICE_KEYS],
    imageError: {
      title: t('v3.learning.test.imageErrorTitle'),
      description: t('v3.learning.test.imageErrorDescription'),
      retryButton: t('v3.learning.test.imageErrorRetry'),
    },
    questionCounter: t('v3.learning.test.question.counter'),
    watchSolution: t('v3.learning.test.solution.action'),
    askAssistant: t('v3.learning.test.askVyo.action'),
    askAssistantSent: t('v3.learning.test.askVyo.sent'),
    askDialogTitle: t('v3.learning.test.askVyo.confirmTitle'),
    askDialogDescription: t('v3.learning.test.askVyo.confirmDescription'),
    askConfirm: t('v3.learning.test.askVyo.confirm'),
    askCancel: t('v3.learning.test.askVyo.cancel'),
    solutionAlt: t('v3.learning.test.question.solutionAlt'),
    answer: {
      submit: t('v3.learning.test.question.submit'),
      sponsorNotice: t('v3.learning.test.question.sponsorNotice'),
      next: t('v3.learning.test.question.next'),
      finish: t('v3.learning.test.question.finish'),
      score: t('v3.learning.test.question.score'),
      previous: t('v3.learning.test.question.previous'),
      reviewNext: t('v3.learning.test.question.reviewNext'),
      correctTitle: t('v3.learning.test.verdict.correctTitle'),
      incorrectTitle: t('v3.learning.test.verdict.incorrectTitle'),
      blankTitle: t('v3.learning.test.verdict.blankTitle'),
      correctDescription: t('v3.learning.test.verdict.correctDescription'),
      incorrectDescription: t('v3.learning.test.verdict.incorrectDescription'),
      blankDescription: t('v3.learning.test.verdict.blankDescription'),
      submission: {
        pending: t('v3.learning.test.answer.pending'),
        errorTitle: t('v3.learning.test.answer.errorTitle'),
        errorDescription: t('v3.learning.test.answer.errorDescription'),
        retry: t('v3.learning.test.answer.retry'),
        dismiss: t('v3.learning.test.answer.lateDismiss'),
      },
      completion: {
        pending: t('v3.learning.test.completion.pending'),
        errorTitle: t('v3.learning.test.completion.errorTitle'),
        errorDescription: t('v3.learning.test.completion.errorDescription'),
        retry: t('v3.learning.test.completion.retry'),
        dismiss: t('v3.learning.test.completion.dismiss'),
      },
    },
    score: {
      score: t('v3.learning.test.score.title'),
      correct: t('v3.learning.test.score.correct'),
      wrong: t('v3.learning.test.score.wrong'),
      blank: t('v3.learning.test.score.blank'),
      rate: t('v3.learning.test.score.rate'),
    },
    solution: {
      dialogTitle: t('v3.learning.test.solution.dialogTitle'),
      close: t('v3.learning.test.solution.close'),
      unsupportedMessage: t('v3.learning.test.solution.unsupported'),
      errorTitle: t('v3.learning.test.solution.errorTitle'),
      errorDescription: t('v3.learning.test.solution.errorDescription'),
      retryLabel: t('v3.learning.test.solution.retry'),
    },
  },
});

/** What stands on a screen without a test, with the way on where there is one. */
export type TestFaceLabels = { title: string; description: string; actionButton?: string };

export type TestScreenLabels = Omit<ReturnType<typeof buildTestScreenLabels>, 'unreachable'> & {
  unreachable: TestFaceLabels;
  /** For tests that can't be taken yet; what that means is the caller's. */
  locked?: TestFaceLabels;
};

/** The spoken texts of a test's screen. */
export const buildTestScreenA11yLabels = (t: TranslateFn) => ({
  loading: t('v3.learning.test.a11y.loading'),
  close: t('v3.learning.test.a11y.close'),
  player: {
    loading: t('v3.learning.test.a11y.loading'),
    testProgress: t('v3.learning.test.a11y.progress'),
    questionImage: t('v3.learning.test.a11y.questionImageUnreadable'),
    answer: {
      choiceGroup: t('v3.learning.test.a11y.choiceGroup'),
      choice: t('v3.learning.test.a11y.choice'),
      previous: t('v3.learning.test.a11y.previous'),
    },
    score: { strip: t('v3.learning.test.a11y.scoreStrip') },
    solution: {
      dialogTitle: t('v3.learning.test.solution.dialogTitle'),
      close: t('v3.learning.test.solution.close'),
    },
  },
});

export type TestScreenA11yLabels = ReturnType<typeof buildTestScreenA11yLabels>;

/** For an answer that may have been saved although nobody said so. */
export function withUnconfirmedSubmission(
  labels: TestScreenLabels,
  t: TranslateFn,
): TestScreenLabels {
  const { player } = labels;
  const submission = {
    ...player.answer.submission,
    errorTitle: t('v3.learning.test.answer.unconfirmedTitle'),
    errorDescription: t('v3.learning.test.answer.unconfirmedDescription'),
  };
  return { ...labels, player: { ...player, answer: { ...player.answer, submission } } };
}
