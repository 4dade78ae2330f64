import FileText from 'lucide-react-native/icons/file-text';
import { retryReads } from '@/api/retry';
import { TestIDs } from '@/components/ui/testIds';
import { RECENTLY_COMPLETED_LIMIT } from '@/data/examClub/hubService';
import { mockTestKeys } from '@/data/examClub/keys';
import { useRecentlyCompleted } from '@/data/examClub/useHubLists';
import { useAppLocale, useTranslation } from '@/localization';
import { openMockTestAction } from '../entry/openMockTest';
import { MockTestItem, MockTestItemSkeleton } from '../mockTestItem';
import { ClubCard, type PlacedCardProps } from './clubCard';
import { completedEntryMeta, toRecentlyCompletedItems } from './clubModel';
import { useHubCardState } from './hubLanding';

const testIDs = TestIDs.mockTestClub.hub.recent;

function openCompletedMockTest(id: string): void {
  openMockTestAction(completedEntryMeta(Number(id)), 'see-result');
}

/** The student's latest mock tests with their nets; a press on one opens its result. */
export function RecentlyCompletedCard({ className }: PlacedCardProps) {
  const { t } = useTranslation();
  const locale = useAppLocale();
  const completed = useRecentlyCompleted();
  const tests = completed.data?.slice(0, RECENTLY_COMPLETED_LIMIT) ?? [];
  return (
    <ClubCard
      title={t('v3.mockTestClub.recentlyCompleted.title')}
      state={useHubCardState(completed, tests.length)}
      rows={toRecentlyCompletedItems(tests, t, locale)}
      keyOf={({ id }) => id}
      renderRow={(item) => (
        <MockTestItem
          data={item}
          size="sm"
          onPress={openCompletedMockTest}
          testID={testIDs.item(item.id)}
        />
      )}
      texts="recentlyCompleted"
      emptyIcon={FileText}
      skeleton={<MockTestItemSkeleton size="sm" />}
      skeletonCount={RECENTLY_COMPLETED_LIMIT}
      onRetry={() => retryReads({ queryKey: mockTestKeys.hub.completed(RECENTLY_COMPLETED_LIMIT) })}
      retryTestID={testIDs.retry}
      testID={testIDs.root}
      className={className}
    />
  );
}
