import type { ModuleEvaluation } from '@/data/learning/learningService';
import { type TranslateFn, toBcp47 } from '@/localization';
import { dateFormat } from '@/utils/dateFormat';

/** The figures of a module's report as they are written. */
export type EvaluationData = {
  updatedAt?: string;
  totals: Record<'tests' | 'questions' | 'correct' | 'wrong' | 'blank' | 'rate', string>;
  distribution: { correct: number; wrong: number; blank: number };
  concepts: Record<'id' | 'name' | 'correct' | 'wrong' | 'blank' | 'rate', string>[];
};

/** A long date with a short time; nothing for a text that is no time. */
export function formatCompletionStamp(
  timestamp: string | null,
  locale: string,
): string | undefined {
  const instant = Date.parse(timestamp ?? '');
  if (Number.isNaN(instant)) return undefined;
  return dateFormat(toBcp47(locale), { dateStyle: 'long', timeStyle: 'short' }).format(instant);
}

type Counts = { correct: number; incorrect: number; unanswered: number; success_rate: number };

const countTexts = (t: TranslateFn, counts: Counts) => ({
  correct: String(counts.correct),
  wrong: String(counts.incorrect),
  blank: String(counts.unanswered),
  rate: t('v3.learning.common.percent', { value: Math.round(counts.success_rate) }),
});

/** Nothing as long as there is nothing to report. */
export function toEvaluationData(
  evaluation: ModuleEvaluation,
  t: TranslateFn,
  locale: string,
): EvaluationData | undefined {
  const { totals, concepts, tests_completed, tests_total } = evaluation;
  if (!evaluation.has_completed_tests || !totals) return undefined;
  const timestamp = formatCompletionStamp(evaluation.last_completed_at, locale);
  return {
    ...(timestamp && { updatedAt: t('v3.learning.report.updatedAt', { timestamp }) }),
    totals: {
      tests: t('v3.learning.report.testsValue', { finished: tests_completed, total: tests_total }),
      questions: String(totals.questions),
      ...countTexts(t, totals),
    },
    distribution: {
      correct: totals.correct,
      wrong: totals.incorrect,
      blank: totals.unanswered,
    },
    concepts: concepts.map((concept) => ({
      id: String(concept.id),
      name: concept.name,
      ...countTexts(t, concept),
    })),
  };
}
