import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import {
  type CardAction,
  DashboardCard,
  DashboardCardMessage,
  type DashboardCardProps,
} from '@/components/ui/dashboardCard';
import type { IconComponent } from '@/components/ui/icon';
import { ItemGroup, ItemSeparator } from '@/components/ui/item';
import { loadingBodyA11yProps } from '@/components/ui/queryState';
import { useTranslation } from '@/localization';
import type { HubCardState } from '../hubState';

/** What a card of the hub gets from its place. */
export type PlacedCardProps = { className?: string };

type RowsProps<Row> = {
  rows: readonly Row[];
  keyOf: (row: Row) => string | number;
  renderRow: (row: Row) => ReactNode;
};

function Rows<Row>({ rows, keyOf, renderRow }: RowsProps<Row>) {
  return (
    <ItemGroup>
      {rows.map((row, index) => (
        <Fragment key={keyOf(row)}>
          {index > 0 && <ItemSeparator />}
          {renderRow(row)}
        </Fragment>
      ))}
    </ItemGroup>
  );
}

interface ClubCardProps<Row> extends RowsProps<Row>, Omit<DashboardCardProps, 'state'> {
  state: HubCardState;
  title: string;
  caption?: string;
  action?: CardAction;
  actionTestID?: string;
  /** Where the card's texts for its other faces stand. */
  texts: 'setCard' | 'recentlyCompleted' | 'schoolExams';
  emptyIcon: IconComponent;
  skeleton: ReactNode;
  skeletonCount: number;
  onRetry: () => void;
  retryTestID: string;
}

/** A card of the hub with a short list, or what stands in its place. */
export function ClubCard<Row>({
  state,
  rows,
  keyOf,
  renderRow,
  texts,
  emptyIcon,
  skeleton,
  skeletonCount,
  onRetry,
  retryTestID,
  ...card
}: ClubCardProps<Row>) {
  const { t } = useTranslation();
  const text = `v3.mockTestClub.${texts}` as const;
  return (
    <DashboardCard state={state} {...card}>
      {state === 'default' && <Rows rows={rows} keyOf={keyOf} renderRow={renderRow} />}
      {state === 'loading' && (
        <View {...loadingBodyA11yProps(t(`${text}.a11y.loading`))}>
          <Rows
            rows={Array.from({ length: skeletonCount }, (_, index) => index)}
            keyOf={Number}
            renderRow={() => skeleton}
          />
        </View>
      )}
      <DashboardCardMessage
        state={state}
        messages={{
          error: {
            title: t(`${text}.error.title`),
            description: t(`${text}.error.description`),
            retryButton: t(`${text}.error.retry`),
          },
          empty: {
            title: t(`${text}.empty.title`),
            description: t(`${text}.empty.description`),
          },
        }}
        emptyIcon={emptyIcon}
        onRetry={onRetry}
        retryTestID={retryTestID}
      />
    </DashboardCard>
  );
}
