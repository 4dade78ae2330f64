import Check from 'lucide-react-native/icons/check';
import FilePenLine from 'lucide-react-native/icons/file-pen-line';
import Truck from 'lucide-react-native/icons/truck';
import { ActivityIndicator } from 'react-native';
import { acknowledgeAlert } from '@/components/status';
import { DashboardCard } from '@/components/ui/dashboardCard';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import type { StudentPackage } from '@/data/examClub/types';
import { useDeclareArrival } from '@/data/examClub/useDeclareArrival';
import { useTranslation } from '@/localization';
import { presentSupportMessenger } from '@/services/intercom/present';
import { useThemePalette } from '@/utils/theme';
import { StepGuide } from '../stepGuide';
import type { PlacedCardProps } from './clubCard';

const testIDs = TestIDs.mockTestClub.hub.printed;

function ArrivalButton({ studentPackageId }: { studentPackageId: number }) {
  const { t } = useTranslation();
  const { primaryForeground } = useThemePalette();
  const { declare, isPending } = useDeclareArrival(studentPackageId, () =>
    acknowledgeAlert(
      t('v3.mockTestClub.printedSets.arrivalError.title'),
      t('v3.mockTestClub.printedSets.arrivalError.description'),
    ),
  );
  const label = t('v3.mockTestClub.printedSets.arrivalAction');
  return (
    <Button
      size="lg"
      disabled={isPending}
      accessibilityLabel={isPending ? t('v3.mockTestClub.setCard.a11y.arrivalPending') : label}
      accessibilityState={{ busy: isPending, disabled: isPending }}
      onPress={declare}
      testID={testIDs.arrivalAction}
      className="mt-4"
    >
      {isPending ? (
        <ActivityIndicator size="small" color={primaryForeground} />
      ) : (
        <Text>{label}</Text>
      )}
    </Button>
  );
}

interface DeliveryCardProps extends PlacedCardProps {
  /** Absent when nothing was ordered. */
  ordered: StudentPackage | null;
}

/** Takes the printed sets' place until they have come by post. */
export function DeliveryCard({ ordered, className }: DeliveryCardProps) {
  const { t } = useTranslation();
  return (
    <DashboardCard
      title={t('v3.mockTestClub.printedSets.title')}
      caption={t('v3.mockTestClub.printedSets.awaitingCaption')}
      testID={testIDs.root}
      className={className}
    >
      <StepGuide
        listLabel={t('v3.mockTestClub.setCard.a11y.deliverySteps')}
        steps={[
          {
            id: 'order-received',
            icon: Check,
            title: t('v3.mockTestClub.delivery.orderReceived.title'),
            description: t('v3.mockTestClub.delivery.orderReceived.description', {
              package: ordered?.package?.name ?? '',
            }),
          },
          {
            id: 'to-be-shipped',
            icon: Truck,
            title: t('v3.mockTestClub.delivery.toBeShipped.title'),
            description: t('v3.mockTestClub.delivery.toBeShipped.description'),
            action: {
              label: t('v3.mockTestClub.delivery.toBeShipped.action'),
              onPress: () => presentSupportMessenger(),
            },
          },
          {
            id: 'start-solving',
            icon: FilePenLine,
            title: t('v3.mockTestClub.delivery.startSolving.title'),
            description: t('v3.mockTestClub.delivery.startSolving.description'),
          },
        ]}
      />
      {ordered && <ArrivalButton studentPackageId={ordered.id} />}
    </DashboardCard>
  );
}
