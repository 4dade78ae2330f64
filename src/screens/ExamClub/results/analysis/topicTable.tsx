import { memo } from 'react';
import { cn } from '@/components/ui/cn';
import { TableCard, type TableColumn, type TableRow } from '@/components/ui/tableCard';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { type TranslateFn, useTranslation } from '@/localization';
import type { AnalysisCourse, AnalysisTopic } from './analysisModel';

const NUMBER = { sizing: 'fit', align: 'end' } as const;

export const topicColumns = (t: TranslateFn): TableColumn[] => [
  { key: 'topic', header: t('v3.mockTestClub.analysis.columns.topic') },
  { key: 'gained', header: t('v3.mockTestClub.analysis.columns.gained'), ...NUMBER },
  { key: 'lost', header: t('v3.mockTestClub.analysis.columns.lost'), ...NUMBER },
];

const topicRows = (t: TranslateFn, topics: readonly AnalysisTopic[]): TableRow[] =>
  topics.map(({ id, label, gained, lost, costly }) => ({
    id,
    cells: {
      topic: label,
      gained,
      lost: lost && (
        <Text
          accessibilityLabel={
            costly ? t('v3.mockTestClub.analysis.a11y.costlyTopic', { lost }) : undefined
          }
          className={cn('text-destructive-text text-sm tabular-nums', costly && 'font-semibold')}
        >
          {lost}
        </Text>
      ),
    },
  }));

/** What each topic of a course has brought and cost. */
export const TopicTable = memo(function TopicTable({ course }: { course: AnalysisCourse }) {
  const { t } = useTranslation();
  const { id, label, gained, lost, topics } = course;
  const missing = t('v3.mockTestClub.questionResult.noAnswer');
  return (
    <TableCard
      state={topics.length > 0 ? 'default' : 'empty'}
      data={{
        label,
        caption:
          gained || lost
            ? t('v3.mockTestClub.analysis.courseNet', {
                gained: gained ?? missing,
                lost: lost ?? missing,
              })
            : undefined,
        columns: topicColumns(t),
        rows: topicRows(t, topics),
      }}
      labels={{
        empty: {
          title: t('v3.mockTestClub.analysis.topicsEmpty.title'),
          description: t('v3.mockTestClub.analysis.topicsEmpty.description'),
        },
      }}
      testID={TestIDs.mockTest.analysis.courseTable(id)}
      className="mb-3"
    />
  );
});
