export { type CardAction, CardHeaderAction } from './cardHeaderAction';
export { type CardState, DashboardCard, type DashboardCardProps } from './dashboardCard';
export { type CardMessages, DashboardCardMessage } from './dashboardCardMessage';
