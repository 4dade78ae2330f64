import { retryReads } from '@/api/retry';
import { TestIDs } from '@/components/ui/testIds';
import { mockTestKeys } from '@/data/examClub/keys';
import type { StudentPackage } from '@/data/examClub/types';
import { useMockTestSets } from '@/data/examClub/useHubLists';
import { useTranslation } from '@/localization';
import type { PlacedCardProps } from './clubCard';
import { toPrintedSetRows } from './clubModel';
import { DeliveryCard } from './deliveryCard';
import { useHubCardState } from './hubLanding';
import { MockTestSetCard } from './mockTestSetCard';

interface PrintedSetsCardProps extends PlacedCardProps {
  ordered: StudentPackage | null;
}

/** The mock tests on paper, which come by post. */
export function PrintedSetsCard({ ordered, className }: PrintedSetsCardProps) {
  const { t } = useTranslation();
  const sets = useMockTestSets();
  const rows = toPrintedSetRows(sets.data ?? []);
  const state = useHubCardState(sets, rows.length);
  if (state === 'default' && !ordered?.is_shipment_arrived) {
    return <DeliveryCard ordered={ordered} className={className} />;
  }
  return (
    <MockTestSetCard
      title={t('v3.mockTestClub.printedSets.title')}
      state={state}
      rows={rows}
      skeletonCount={2}
      onRetry={() => retryReads({ queryKey: mockTestKeys.hub.sets() })}
      testIDs={TestIDs.mockTestClub.hub.printed}
      className={className}
    />
  );
}
