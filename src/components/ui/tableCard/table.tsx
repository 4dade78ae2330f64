import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type ReactNode, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { cn } from '../cn';
import { Icon } from '../icon';
import { spokenAs } from '../parts/spokenAs';
import { Pressable } from '../pressable';
import { Cell, type MeasureCell } from './cell';
import { NO_WIDTHS, widestCell, withCellWidth } from './cellWidths';
import {
  hasHeader,
  isFit,
  needsNameLines,
  type TableCardData,
  type TableColumn,
} from './tableData';
import { ROW_CLASS, RowEnd } from './tableRow';

interface TableProps extends Pick<TableCardData, 'columns' | 'rows'> {
  onRowPress?: (rowId: string) => void;
}

export function Table({ columns, rows, onRowPress }: TableProps) {
  const [widths, setWidths] = useState(NO_WIDTHS);
  const measure: MeasureCell = (columnKey, rowId, width) =>
    setWidths((known) => withCellWidth(known, columnKey, rowId, width));
  const minWidths = columns.map((column) =>
    isFit(column) ? widestCell(widths, column.key, rows) || undefined : undefined,
  );
  const hasNameLines = needsNameLines(columns, useWindowDimensions());
  const isHeaderSpoken = rows.length === 0 || rows.some((row) => !row.accessibilityLabel);

  const cellsOf = (contentOf: (column: TableColumn) => ReactNode, rowId?: string) => (
    <View
      className={cn(
        'min-w-0 flex-1 flex-row items-center gap-3',
        hasNameLines && 'flex-wrap justify-end gap-x-2 gap-y-0',
      )}
    >
      {columns.map((column, index) => (
        <Cell
          key={column.key}
          column={column}
          rowId={rowId}
          minWidth={minWidths[index]}
          hasOwnLine={hasNameLines}
          onMeasure={measure}
        >
          {contentOf(column)}
        </Cell>
      ))}
    </View>
  );

  return (
    <View>
      {hasHeader(columns) && (
        <View aria-hidden={!isHeaderSpoken} className={cn(ROW_CLASS, 'border-b')}>
          {cellsOf((column) => column.header)}
          {onRowPress && <RowEnd />}
        </View>
      )}
      {rows.map((row, index) => {
        const className = cn(ROW_CLASS, index < rows.length - 1 && 'border-b');
        const cells = cellsOf((column) => row.cells[column.key], row.id);
        return onRowPress ? (
          <Pressable
            key={row.id}
            role="button"
            accessibilityLabel={row.accessibilityLabel}
            feedback="highlight"
            onPress={() => onRowPress(row.id)}
            className={cn('min-h-11', className)}
          >
            {cells}
            <RowEnd>
              <Icon as={ChevronRight} className="text-muted-foreground size-4" />
            </RowEnd>
          </Pressable>
        ) : (
          <View
            key={row.id}
            {...(row.accessibilityLabel ? spokenAs(row.accessibilityLabel) : undefined)}
            className={className}
          >
            {cells}
          </View>
        );
      })}
    </View>
  );
}
