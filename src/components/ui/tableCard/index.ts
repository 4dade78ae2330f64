export { type CardAction, CardHeaderAction } from '../parts/dashboardCard/cardHeaderAction';
export type { CardState } from '../parts/dashboardCard/dashboardCard';
export type { CardMessages } from '../parts/dashboardCard/dashboardCardMessage';
export { TableCard, type TableCardProps } from './tableCard';
export type { TableCardData, TableColumn, TableRow } from './tableData';
