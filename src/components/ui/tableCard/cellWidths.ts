import type { TableRow } from './tableData';

type Widths = Readonly<Record<string, number>>;

/** What the cells of the "fit" columns measured, by column key and there by row id. */
interface CellWidths {
  header: Widths;
  body: Readonly<Record<string, Widths>>;
}

export const NO_WIDTHS: CellWidths = { header: {}, body: {} };

/** A width that is known already gives back the same record, so that the layout comes to rest. */
export function withCellWidth(
  widths: CellWidths,
  columnKey: string,
  rowId: string | undefined,
  width: number,
): CellWidths {
  if (rowId === undefined) {
    if (widths.header[columnKey] === width) return widths;
    return { ...widths, header: { ...widths.header, [columnKey]: width } };
  }
  const column = widths.body[columnKey];
  if (column?.[rowId] === width) return widths;
  return { ...widths, body: { ...widths.body, [columnKey]: { ...column, [rowId]: width } } };
}

/** Rows that have left the table no longer count. */
export function widestCell(
  widths: CellWidths,
  columnKey: string,
  rows: readonly TableRow[],
): number {
  const column = widths.body[columnKey] ?? {};
  return rows.reduce(
    (widest, { id }) => Math.max(widest, column[id] ?? 0),
    widths.header[columnKey] ?? 0,
  );
}
