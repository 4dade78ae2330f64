import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useResolvedColors } from '@/utils/react/useResolvedColors';
import { Table, type TableColumn, type TableRow } from '../tableCard';
import { Text } from '../variantText';
import { colorSegments, type DistributionSegment } from './distributionStrip';

export interface BreakdownRow extends TableRow {
  /** Of the row's swatch; without one it takes that of the segment with the row's id. */
  color?: string;
}

interface BreakdownTableProps {
  columns: readonly TableColumn[];
  rows: readonly BreakdownRow[];
  strip: readonly DistributionSegment[];
  onRowPress?: (rowId: string) => void;
}

/** A table whose rows show which part of the strip they are about. */
export function BreakdownTable({ columns, rows, strip, onRowPress }: BreakdownTableProps) {
  const segmentColors = new Map(colorSegments(strip).map(({ key, color }) => [key, color]));
  const colorOf = ({ id, color }: BreakdownRow) => color ?? segmentColors.get(id);
  const colors = useResolvedColors(rows.flatMap((row) => colorOf(row) ?? []));
  const firstKey = columns[0]?.key;

  const withSwatch = (row: BreakdownRow): TableRow => {
    const color = colorOf(row);
    if (!color || firstKey === undefined) return row;
    const cell = <SwatchedCell color={colors[color]}>{row.cells[firstKey]}</SwatchedCell>;
    return { ...row, cells: { ...row.cells, [firstKey]: cell } };
  };
  return <Table columns={columns} rows={rows.map(withSwatch)} onRowPress={onRowPress} />;
}

function SwatchedCell({ color, children }: { color?: string; children: ReactNode }) {
  const isPlain = typeof children === 'string' || typeof children === 'number';
  return (
    <View className="min-w-0 flex-row items-center gap-1.5">
      <View aria-hidden className="size-2 shrink-0 rounded-xs" style={{ backgroundColor: color }} />
      {isPlain ? (
        <Text numberOfLines={1} className="min-w-0 shrink">
          {children}
        </Text>
      ) : (
        children
      )}
    </View>
  );
}
