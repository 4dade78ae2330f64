import Check from 'lucide-react-native/icons/check';
import ListChecks from 'lucide-react-native/icons/list-checks';
import Truck from 'lucide-react-native/icons/truck';
import { DashboardCard } from '@/components/ui/dashboardCard';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { StepGuide } from '../stepGuide';
import type { PlacedCardProps } from './clubCard';

const STEPS = [
  { id: 'solveFirst', icon: Check },
  { id: 'raiseLevel', icon: ListChecks },
  { id: 'receiveBook', icon: Truck },
] as const;

/** Tells how a student comes to a book of their own. */
export function PersonalizedBooksCard({ className }: PlacedCardProps) {
  const { t } = useTranslation();
  return (
    <DashboardCard
      title={t('v3.mockTestClub.personalizedBooks.title')}
      caption={t('v3.mockTestClub.personalizedBooks.caption')}
      testID={TestIDs.mockTestClub.hub.personalizedBooks}
      className={className}
    >
      <StepGuide
        listLabel={t('v3.mockTestClub.personalizedBooks.a11y.steps')}
        steps={STEPS.map(({ id, icon }) => ({
          id,
          icon,
          title: t(`v3.mockTestClub.personalizedBooks.${id}.title`),
          description: t(`v3.mockTestClub.personalizedBooks.${id}.description`),
        }))}
      />
    </DashboardCard>
  );
}
