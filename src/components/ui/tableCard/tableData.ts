import type { ReactNode } from 'react';

export interface TableColumn {
  /** Names the column's cell in every row. */
  key: string;
  header?: ReactNode;
  /** "fill" columns share what the "fit" columns, as wide as their widest cell, leave free. */
  sizing?: 'fill' | 'fit';
  align?: 'start' | 'end';
}

export interface TableRow {
  id: string;
  cells: Readonly<Record<string, ReactNode>>;
  /** What a screen reader says for the whole row. */
  accessibilityLabel?: string;
}

export interface TableCardData {
  label: string;
  caption?: string;
  columns: readonly TableColumn[];
  rows: readonly TableRow[];
}

/** The room for text, at the student's font scale, below which names need a line of their own. */
const MIN_ROOM_FOR_NAMES = 280;

/** Whether the numbers would leave no room for the names beside them. */
export const needsNameLines = (
  columns: readonly TableColumn[],
  { width, fontScale }: { width: number; fontScale: number },
): boolean => columns.filter(isFit).length > 2 && width / fontScale < MIN_ROOM_FOR_NAMES;

export const isFit = (column: TableColumn): boolean => column.sizing === 'fit';
export const hasHeader = (columns: readonly TableColumn[]): boolean =>
  columns.some(({ header }) => header !== undefined && header !== null);
