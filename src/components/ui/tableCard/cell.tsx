import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cn } from '../cn';
import { Text, TextClassContext } from '../variantText';
import { isFit, type TableColumn } from './tableData';

export type MeasureCell = (columnKey: string, rowId: string | undefined, width: number) => void;

interface CellProps {
  column: TableColumn;
  /** Absent in the header row. */
  rowId?: string;
  minWidth?: number;
  /** Gives a "fill" cell a line of its own. */
  hasOwnLine: boolean;
  onMeasure: MeasureCell;
  children: ReactNode;
}

export function Cell({ column, rowId, minWidth, hasOwnLine, onMeasure, children }: CellProps) {
  const isAtEnd = column.align === 'end';
  const textClass = cn(
    rowId === undefined
      ? 'text-muted-foreground text-xs font-medium'
      : 'text-card-foreground text-sm tabular-nums',
    isAtEnd && 'text-right',
  );
  const content = (
    <CellContent textClass={textClass} numberOfLines={isFit(column) ? undefined : 1}>
      {children}
    </CellContent>
  );

  if (!isFit(column)) {
    return (
      <View
        className={cn('min-w-0 py-1.5', hasOwnLine ? 'w-full' : 'flex-1', isAtEnd && 'items-end')}
      >
        {content}
      </View>
    );
  }
  return (
    <View className="shrink-0 py-1.5" style={{ minWidth }}>
      <FitCell columnKey={column.key} rowId={rowId} isAtEnd={isAtEnd} onMeasure={onMeasure}>
        {content}
      </FitCell>
    </View>
  );
}

interface FitCellProps extends Pick<CellProps, 'rowId' | 'onMeasure' | 'children'> {
  columnKey: string;
  isAtEnd: boolean;
}

/** Measures its content, which the column's width never stretches. */
function FitCell({ columnKey, rowId, isAtEnd, onMeasure, children }: FitCellProps) {
  return (
    <View className={cn('flex-row', isAtEnd && 'justify-end')}>
      <View onLayout={({ nativeEvent }) => onMeasure(columnKey, rowId, nativeEvent.layout.width)}>
        {children}
      </View>
    </View>
  );
}

interface CellContentProps {
  textClass: string;
  numberOfLines?: number;
  children: ReactNode;
}

function CellContent({ textClass, numberOfLines, children }: CellContentProps) {
  if (typeof children === 'string' || typeof children === 'number') {
    return (
      <Text numberOfLines={numberOfLines} className={textClass}>
        {children}
      </Text>
    );
  }
  return <TextClassContext value={textClass}>{children}</TextClassContext>;
}
