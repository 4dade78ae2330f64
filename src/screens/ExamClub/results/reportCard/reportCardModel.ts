import type { MetricCardData } from '@/components/ui/metricCard';
import { byOrder } from '@/data/examClub/byOrder';
import type { MockTestComparison, MockTestResult } from '@/data/examClub/types';
import { type LocaleId, plural, type TranslateFn } from '@/localization';
import {
  formatCount,
  formatDelta,
  formatNet,
  formatPercentile,
  formatRank,
  formatScore,
  questionLabel,
} from '../../format';

/** A figure beside that of the mock test before. */
export type ComparisonView = { previous: string; trend?: MetricCardData['trend'] };

export type ScoreTypeView = {
  id: string;
  selectionLabel: string;
  score?: string;
  scoreComparison?: ComparisonView;
  rank?: string;
  rankComparison?: ComparisonView;
  /** Among how many the student is ranked. */
  rankCaption?: string;
  percentile?: string;
  percentileComparison?: ComparisonView;
};

export type CourseResultRow = {
  id: string;
  label: string;
  correct?: string;
  wrong?: string;
  blank?: string;
  net?: string;
};
type SectionResultRow = CourseResultRow & { courses: CourseResultRow[] };

/** A result as its texts; a figure that the server doesn't have is missing. */
export type ReportCardView = {
  net?: string;
  netComparison?: ComparisonView;
  netCaption?: string;
  scoreTypes: ScoreTypeView[];
  courses: SectionResultRow[];
};

type Format = typeof formatNet;
type Counts = Pick<
  MockTestResult['sections'][number],
  'name' | 'correct' | 'incorrect' | 'unanswered' | 'net'
>;

function compare(
  comparison: MockTestComparison | null,
  locale: LocaleId,
  format: Format,
  kind: Parameters<typeof formatDelta>[2],
): ComparisonView | undefined {
  const previous = format(comparison?.previous, locale);
  if (!comparison || previous === undefined) return undefined;
  const { direction, delta } = comparison;
  if (!direction) return { previous };
  // A better rank is a lower number: only the arrow says which way it went.
  const value = formatDelta(delta, locale, kind, { unsigned: kind === 'rank' });
  return { previous, trend: { direction, value } };
}

const toRow = (
  id: string,
  { name, correct, incorrect, unanswered, net }: Counts,
  locale: LocaleId,
): CourseResultRow => ({
  id,
  label: name,
  correct: formatCount(correct, locale),
  wrong: formatCount(incorrect, locale),
  blank: formatCount(unanswered, locale),
  net: formatNet(net, locale),
});

function toScoreTypes(result: MockTestResult, t: TranslateFn, locale: LocaleId): ScoreTypeView[] {
  if (result.is_subject_test || result.scoring_held) return [];
  return byOrder(result.score_types).map((type) => ({
    id: type.id,
    selectionLabel: type.name,
    score: formatScore(type.score, locale),
    scoreComparison: compare(type.score_comparison, locale, formatScore, 'net'),
    rank: formatRank(type.rank, locale),
    rankComparison: compare(type.rank_comparison, locale, formatRank, 'rank'),
    rankCaption:
      type.participants === null
        ? undefined
        : plural(t, 'v3.mockTestClub.result.captions.ranking', type.participants, {
            count: formatCount(type.participants, locale),
          }),
    percentile: formatPercentile(type.percentile, locale),
    percentileComparison: compare(
      type.percentile_comparison,
      locale,
      formatPercentile,
      'percentile',
    ),
  }));
}

export function toReportCard(
  result: MockTestResult,
  t: TranslateFn,
  locale: LocaleId,
): ReportCardView {
  const questions = result.sections.reduce(
    (sum, { correct, incorrect, unanswered }) => sum + correct + incorrect + unanswered,
    0,
  );
  return {
    net: formatNet(result.net, locale),
    netComparison: compare(result.net_comparison, locale, formatNet, 'net'),
    netCaption:
      questions > 0
        ? t('v3.mockTestClub.result.captions.net', { count: formatCount(questions, locale) })
        : undefined,
    scoreTypes: toScoreTypes(result, t, locale),
    courses: byOrder(result.sections).map((section) => ({
      ...toRow(`section:${section.id}`, section, locale),
      courses: section.courses.map((course) =>
        toRow(`course:${section.id}:${course.id}`, course, locale),
      ),
    })),
  };
}

/** The rows of the table: a section's courses, or the section itself where it has none. */
export const flattenCourses = (sections: readonly SectionResultRow[]): CourseResultRow[] =>
  sections.flatMap((section) => (section.courses.length > 0 ? section.courses : [section]));

/** Says which questions no longer count, if any. */
export function cancelledFootnote(result: MockTestResult, t: TranslateFn): string | undefined {
  if (result.cancelled_questions.length === 0) return undefined;
  const hasSections = result.sections.length > 1;
  const labels = byOrder(result.cancelled_questions).map(({ number, section }) => {
    const label = hasSections && section?.trim();
    return label ? questionLabel({ label }, number) : String(number);
  });
  return `${labels.join(', ')} — ${t('v3.mockTestClub.questionResult.cancelledNote')}`;
}
