export { SkeletonTable } from './skeletonTable';
export { Table } from './table';
export { TableCard, type TableCardProps } from './tableCard';
export type { TableCardData, TableColumn, TableRow } from './tableData';
