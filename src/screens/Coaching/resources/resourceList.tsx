import { Fragment } from 'react';
import { View } from 'react-native';
import { ItemGroup, ItemSeparator } from '@/components/ui/item';
import { loadingBodyA11yProps } from '@/components/ui/queryState';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import type { CounselingResource } from '@/data/coaching/counselingRecords';
import { useTranslation } from '@/localization';
import { OlderPageFailure } from '../pagedList';
import { ResourceItem, ResourceItemSkeleton, type ResourceSize } from './resourceItem';

interface ResourceListProps {
  resources: readonly CounselingResource[];
  size?: ResourceSize;
  onSelect: (id: number) => void;
  testIDOf: (id: number) => string;
}

/** A few books, for a card. */
export function ResourceList({ resources, size, onSelect, testIDOf }: ResourceListProps) {
  return (
    <ItemGroup>
      {resources.map((resource, index) => (
        <Fragment key={resource.id}>
          {index > 0 && <ItemSeparator />}
          <ResourceItem
            resource={resource}
            size={size}
            onPress={onSelect}
            testID={testIDOf(resource.id)}
          />
        </Fragment>
      ))}
    </ItemGroup>
  );
}

interface ResourceSkeletonsProps {
  count?: number;
  size?: ResourceSize;
}

/** Stands in for books that are on their way. */
export function ResourceSkeletons({ count = 6, size }: ResourceSkeletonsProps) {
  return (
    <View aria-hidden>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same.
        <Fragment key={index}>
          {index > 0 && <ItemSeparator />}
          <ResourceItemSkeleton size={size} />
        </Fragment>
      ))}
    </View>
  );
}

/** The same for a whole list, which says so. */
export function LoadingResources() {
  const { t } = useTranslation();
  return (
    <View aria-busy {...loadingBodyA11yProps(t('v3.coaching.resources.a11y.loading'))}>
      <ResourceSkeletons />
    </View>
  );
}

interface ResourceFailureProps {
  /** As the list's texts are named. */
  list: 'resources' | 'resources.search';
  isOffline: boolean;
  onRetry: () => void;
  retryTestID: string;
  /** Of the whole message while offline. */
  offlineTestID: string;
}

/** Stands in for a list that could not be read. */
export function ResourceFailure({
  list,
  isOffline,
  onRetry,
  retryTestID,
  offlineTestID,
}: ResourceFailureProps) {
  const { t } = useTranslation();
  const failure = `v3.coaching.${list}.error` as const;
  const text = isOffline ? 'v3.coaching.resources.offline' : failure;
  return (
    <VyoMessage
      role="alert"
      mood={isOffline ? 'asleep' : 'puzzled'}
      title={t(`${text}.title`)}
      description={t(`${text}.description`)}
      testID={isOffline ? offlineTestID : undefined}
    >
      <Button variant="outline" testID={retryTestID} onPress={onRetry}>
        <Text>{t(`${failure}.retry`)}</Text>
      </Button>
    </VyoMessage>
  );
}

interface ResourcesFooterProps {
  isLoadingMore: boolean;
  hasOlderError: boolean;
  onRetry: () => void;
  retryTestID: string;
}

/** Ends a list of which there is more, or could be. */
export function ResourcesFooter({
  isLoadingMore,
  hasOlderError,
  onRetry,
  retryTestID,
}: ResourcesFooterProps) {
  if (isLoadingMore) {
    return (
      <>
        <ItemSeparator />
        <ResourceSkeletons count={3} />
      </>
    );
  }
  if (!hasOlderError) return null;
  return <OlderPageFailure list="resources" onRetry={onRetry} retryTestID={retryTestID} />;
}

/** The line between two rows of a long list. */
export const ResourceSeparator = () => <ItemSeparator />;
