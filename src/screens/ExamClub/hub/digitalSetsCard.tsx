import { retryReads } from '@/api/retry';
import { TestIDs } from '@/components/ui/testIds';
import { mockTestKeys } from '@/data/examClub/keys';
import { useExamGroups } from '@/data/examClub/useHubLists';
import { useTranslation } from '@/localization';
import type { PlacedCardProps } from './clubCard';
import { toDigitalSetRows } from './clubModel';
import { useHubCardState } from './hubLanding';
import { MockTestSetCard } from './mockTestSetCard';

/** The mock tests that are solved on a screen or from a printout. */
export function DigitalSetsCard({ className }: PlacedCardProps) {
  const { t } = useTranslation();
  const groups = useExamGroups();
  const rows = toDigitalSetRows(groups.data ?? []);
  return (
    <MockTestSetCard
      title={t('v3.mockTestClub.digitalSets.title')}
      state={useHubCardState(groups, rows.length)}
      rows={rows}
      onRetry={() => retryReads({ queryKey: mockTestKeys.hub.examGroups() })}
      testIDs={TestIDs.mockTestClub.hub.digital}
      className={className}
    />
  );
}
