import { TableCard, type TableColumn } from '@/components/ui/tableCard';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { type CourseResultRow, flattenCourses, type ReportCardView } from './reportCardModel';

const FIGURES = ['correct', 'wrong', 'blank', 'net'] as const;

/** Correct, wrong and blank answers and the net of every course. */
export function CourseTable({ card }: { card: ReportCardView | undefined }) {
  const { t } = useTranslation();
  const rows = flattenCourses(card?.courses ?? []);
  const columns: TableColumn[] = [
    { key: 'course', header: t('v3.mockTestClub.result.columns.course') },
    ...FIGURES.map(
      (key): TableColumn => ({
        key,
        header: t(`v3.mockTestClub.result.columns.${key}`),
        sizing: 'fit',
        align: 'end',
      }),
    ),
  ];
  const sentenceOf = ({ label, correct = '', wrong = '', blank = '', net = '' }: CourseResultRow) =>
    t('v3.mockTestClub.result.a11y.courseRow', { course: label, correct, wrong, blank, net });

  const state = rows.length > 0 ? 'default' : 'empty';
  return (
    <TableCard
      state={card ? state : 'loading'}
      data={{
        label: t('v3.mockTestClub.result.coursesTitle'),
        columns,
        rows: rows.map((row) => ({
          id: row.id,
          cells: { ...row, course: row.label },
          accessibilityLabel: sentenceOf(row),
        })),
      }}
      labels={{
        empty: {
          title: t('v3.mockTestClub.result.coursesEmpty.title'),
          description: t('v3.mockTestClub.result.coursesEmpty.description'),
        },
      }}
      testID={TestIDs.mockTest.result.coursesTable}
    />
  );
}
