import { View } from 'react-native';
import { cn } from '../cn';
import { loadingBodyA11yProps, SKELETON_FILL } from '../queryState';
import { Skeleton } from '../skeleton';
import { hasHeader, isFit, type TableCardData, type TableColumn } from './tableData';
import { ROW_CLASS, RowEnd } from './tableRow';

const DEFAULT_ROW_COUNT = 4;
const FILL_BAR_WIDTHS = ['w-11/12', 'w-3/4', 'w-full', 'w-5/6'];

interface SkeletonTableProps extends Pick<TableCardData, 'columns' | 'rows'> {
  label?: string;
  hasRowEnds: boolean;
  /** Whether the rows begin with a small mark of colour. */
  hasSwatches?: boolean;
}

/** The table's shape while its data loads, taken from the columns and rows known so far. */
export function SkeletonTable({
  columns,
  rows,
  label,
  hasRowEnds,
  hasSwatches = false,
}: SkeletonTableProps) {
  const rowCount = rows.length || DEFAULT_ROW_COUNT;
  return (
    <View {...loadingBodyA11yProps(label)}>
      {hasHeader(columns) && (
        <SkeletonRow
          columns={columns}
          barClass="h-4"
          fillWidth="w-2/3"
          hasBorder
          hasRowEnd={hasRowEnds}
        />
      )}
      {Array.from({ length: rowCount }, (_, index) => (
        <SkeletonRow
          // biome-ignore lint/suspicious/noArrayIndexKey: placeholders have no identity but their place
          key={index}
          columns={columns}
          barClass="h-5"
          fillWidth={FILL_BAR_WIDTHS[index % FILL_BAR_WIDTHS.length]}
          hasBorder={index < rowCount - 1}
          hasRowEnd={hasRowEnds}
          hasSwatch={hasSwatches}
        />
      ))}
    </View>
  );
}

interface SkeletonRowProps {
  columns: readonly TableColumn[];
  barClass: string;
  fillWidth?: string;
  hasBorder: boolean;
  hasRowEnd: boolean;
  hasSwatch?: boolean;
}

function SkeletonRow({
  columns,
  barClass,
  fillWidth,
  hasBorder,
  hasRowEnd,
  hasSwatch = false,
}: SkeletonRowProps) {
  return (
    <View className={cn(ROW_CLASS, hasBorder && 'border-b')}>
      {columns.map((column, index) => (
        <View
          key={column.key}
          className={cn(
            'py-1.5',
            hasSwatch && index === 0 && 'flex-row items-center gap-1.5',
            isFit(column) ? 'shrink-0' : 'min-w-0 flex-1',
            column.align === 'end' && 'items-end',
          )}
        >
          {hasSwatch && index === 0 && (
            <Skeleton className={cn('size-2 rounded-xs', SKELETON_FILL)} />
          )}
          <Skeleton
            className={cn(
              'shrink rounded-xs',
              SKELETON_FILL,
              barClass,
              isFit(column) ? 'w-8' : fillWidth,
            )}
          />
        </View>
      ))}
      {hasRowEnd && <RowEnd />}
    </View>
  );
}
