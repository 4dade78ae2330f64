import type { ReactElement } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useMountedStatusAnnouncement } from '@/components/status';
import { List } from '@/components/ui/list';
import { CenteredStateOverlay, loadingBodyA11yProps } from '@/components/ui/queryState';
import { useReadableGutter } from '@/components/ui/useReadableGutter';
import type { CardListA11yLabels, CardListLabels } from '../labels/cardListLabels';
import { LearningError, LearningMessage } from '../learningMessage';
import type { CurriculumCardData } from '../model/cards';
import type { CardListState } from '../model/screenStates';
import { CurriculumCard, CurriculumCardSkeleton } from './curriculumCard';

const SKELETON_COUNT = 5;

interface CurriculumCardListProps {
  state: CardListState;
  data: readonly CurriculumCardData[];
  labels: CardListLabels;
  a11yLabels: CardListA11yLabels;
  /** Scrolls with the cards; it can be used whatever the list shows. */
  header?: ReactElement;
  contentInset: { top: number };
  onSelect: (id: string) => void;
  onRetry: () => void;
  onUnreachableAction?: () => void;
  getCardTestID: (id: string) => string;
  testIDs: { retryButton: string; unreachableActionButton: string };
}

/** Courses or modules as cards, or why there are none. */
export function CurriculumCardList({
  state,
  data,
  labels,
  a11yLabels,
  header,
  contentInset,
  onSelect,
  onRetry,
  onUnreachableAction,
  getCardTestID,
  testIDs,
}: CurriculumCardListProps) {
  const { bottom } = useSafeAreaInsets();
  const gutter = useReadableGutter(16);
  const { empty, unreachable } = labels.emptyStates;
  return (
    <View className="bg-background flex-1">
      <List
        data={state === 'default' ? data : []}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <CurriculumCard data={item} onSelect={onSelect} testID={getCardTestID(item.id)} />
        )}
        recycleItems={false}
        estimatedItemSize={160}
        ItemSeparatorComponent={Gap}
        ListHeaderComponent={header}
        ListEmptyComponent={
          state === 'loading' ? <LoadingView label={a11yLabels.loading} /> : undefined
        }
        role={state === 'default' ? 'list' : undefined}
        aria-label={state === 'default' ? a11yLabels.list : undefined}
        contentInset={contentInset}
        contentInsetAdjustmentBehavior="automatic"
        contentContainerStyle={{
          paddingTop: 16,
          paddingHorizontal: gutter,
          paddingBottom: 16 + bottom,
        }}
        className="flex-1"
      />
      {state !== 'default' && state !== 'loading' && (
        <CenteredStateOverlay>
          {state === 'error' && (
            <LearningError
              labels={labels.error}
              retryTestID={testIDs.retryButton}
              onRetry={onRetry}
            />
          )}
          {state === 'empty' && <LearningMessage mood="greeting" labels={empty} />}
          {state === 'unreachable' && (
            <LearningMessage
              mood="asleep"
              labels={unreachable}
              button={
                onUnreachableAction && {
                  label: labels.unreachableActionButton,
                  testID: testIDs.unreachableActionButton,
                  onPress: onUnreachableAction,
                }
              }
            />
          )}
        </CenteredStateOverlay>
      )}
    </View>
  );
}

const Gap = () => <View className="h-3" />;

function LoadingView({ label }: { label: string }) {
  useMountedStatusAnnouncement(label);
  return (
    <View className="gap-3" {...loadingBodyA11yProps(label)}>
      {Array.from({ length: SKELETON_COUNT }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: placeholders have no identity but their place
        <CurriculumCardSkeleton key={index} />
      ))}
    </View>
  );
}
