import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import {
  type CardAction,
  DashboardCard,
  DashboardCardMessage,
} from '@/components/ui/dashboardCard';
import { Icon, type IconComponent } from '@/components/ui/icon';
import { loadingBodyA11yProps } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { plural, type TranslateFn, useTranslation } from '@/localization';
import type { CardFailure } from './cardFace';
import type { CardLayout, ListCard } from './cardHelpers';

/** Cards by the name that their texts and test ids have. */
type CardName = ListCard | 'lastSession';

export type HubCardFace = { state: 'default' | 'loading' | 'empty' } | CardFailure;

/** What a card of the hub gets from its place. */
export type PlacedCardProps = { layout?: CardLayout };

/** What a card says of a failure. */
export function failureTexts(t: TranslateFn, name: CardName | 'tracker', failure: CardFailure) {
  const text = `v3.coaching.overview.${name}.error` as const;
  const retryButton = t(`${text}.retry`);
  if (failure.offline) {
    const offline =
      `v3.coaching.overview.${name === 'tasks' ? 'tasks.offline' : 'offline'}` as const;
    return { title: t(`${offline}.title`), description: t(`${offline}.description`), retryButton };
  }
  const description = failure.retryFailed
    ? t('v3.coaching.overview.retryFailed.description')
    : t(`${text}.description`);
  return { title: t(`${text}.title`), description, retryButton };
}

interface HubCardProps extends PlacedCardProps {
  name: CardName;
  face: HubCardFace;
  caption?: string;
  icon?: IconComponent;
  emptyIcon?: IconComponent;
  emptyAction?: ComponentProps<typeof DashboardCardMessage>['emptyAction'];
  /** The link beside the title. */
  action?: CardAction;
  actionTestID?: string;
  onRetry: () => void;
  retryTestID?: string;
  /** Stands in for the content while it is on its way. */
  skeleton: ReactNode;
  children: ReactNode;
}

/** A card of the hub: its content, or what stands in its place. */
export function HubCard({
  name,
  face,
  layout,
  icon,
  emptyIcon = icon,
  emptyAction,
  onRetry,
  retryTestID = TestIDs.coaching[name].retry,
  skeleton,
  children,
  ...card
}: HubCardProps) {
  const { t } = useTranslation();
  const isTile = layout === 'fill';
  const failure = face.state === 'error' ? failureTexts(t, name, face) : undefined;
  return (
    <DashboardCard
      state={face.state}
      title={t(`v3.coaching.overview.${name}.title`)}
      icon={icon && <Icon as={icon} className="text-muted-foreground size-4" />}
      testID={TestIDs.coaching[name].root}
      isTile={isTile}
      {...card}
    >
      {face.state === 'loading' && (
        <View {...loadingBodyA11yProps(t(`v3.coaching.overview.a11y.${name}Loading`))}>
          {skeleton}
        </View>
      )}
      {(face.state === 'error' || face.state === 'empty') && (
        <DashboardCardMessage
          state={face.state}
          messages={{
            error: failure,
            empty: {
              title: t(`v3.coaching.overview.${name}.empty.title`),
              description: t(`v3.coaching.overview.${name}.empty.description`),
            },
          }}
          emptyIcon={emptyIcon}
          emptyAction={emptyAction}
          fill={isTile}
          onRetry={onRetry}
          retryTestID={retryTestID}
        />
      )}
      {face.state === 'default' && children}
    </DashboardCard>
  );
}

/** Says how many rows a card has left out. */
export function OverflowLine({ name, count }: { name: ListCard; count: number }) {
  const { t } = useTranslation();
  if (count <= 0) return null;
  return (
    <Text testID={TestIDs.coaching[name].overflow} className="text-muted-foreground pt-2 text-xs">
      {plural(t, `v3.coaching.overview.${name}.overflowMore`, count)}
    </Text>
  );
}
