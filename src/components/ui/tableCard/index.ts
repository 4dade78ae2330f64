export { type CardAction, CardHeaderAction } from '../dashboardCard/cardHeaderAction';
export type { CardState } from '../dashboardCard/dashboardCard';
export type { CardMessages } from '../dashboardCard/dashboardCardMessage';
export { TableCard, type TableCardProps } from './tableCard';
export type { TableCardData, TableColumn, TableRow } from './tableData';
