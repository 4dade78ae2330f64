import Table2 from 'lucide-react-native/icons/table-2';
import {
  type CardMessages,
  DashboardCard,
  DashboardCardMessage,
  type DashboardCardProps,
} from '../dashboardCard';
import { SkeletonTable } from './skeletonTable';
import { Table } from './table';
import type { TableCardData } from './tableData';

export interface TableCardProps extends DashboardCardProps {
  data: TableCardData;
  /** Makes the rows buttons. */
  onRowPress?: (rowId: string) => void;
  onRetry?: () => void;
  labels?: CardMessages;
  a11yLabels?: { loading?: string };
  testIDs?: { retry?: string; action?: string };
}

/** A small table in a card, with the faces it has while there is nothing to show. */
export function TableCard({
  data,
  state = 'default',
  onRowPress,
  onRetry,
  labels,
  a11yLabels,
  testIDs,
  ...props
}: TableCardProps) {
  const { label, caption, columns, rows } = data;
  return (
    <DashboardCard
      state={state}
      title={label}
      caption={caption}
      actionTestID={testIDs?.action}
      {...props}
    >
      {state === 'default' && <Table columns={columns} rows={rows} onRowPress={onRowPress} />}
      {state === 'loading' && (
        <SkeletonTable
          columns={columns}
          rows={rows}
          label={a11yLabels?.loading}
          hasRowEnds={onRowPress !== undefined}
        />
      )}
      <DashboardCardMessage
        state={state}
        messages={labels}
        emptyIcon={Table2}
        onRetry={onRetry}
        retryTestID={testIDs?.retry}
      />
    </DashboardCard>
  );
}
