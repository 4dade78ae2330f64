import { NativeHeader } from '@/components/navigation/nativeHeader';
import { HeaderCloseButton } from '@/components/navigation/pickerSheet';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { isAndroid } from '@/platform/platformFacts';

interface BookingHeaderProps {
  title: string;
  onClose: () => void;
}

/** The bar above a page of the booking that is closed, not gone back from. */
export function BookingHeader({ title, onClose }: BookingHeaderProps) {
  const { t } = useTranslation();
  return (
    <NativeHeader
      variant={isAndroid ? 'titleLeft' : 'default'}
      title={title}
      back={false}
      left={() => (
        <HeaderCloseButton
          label={t('v3.coaching.booking.a11y.close')}
          testID={TestIDs.coaching.booking.close}
          onPress={onClose}
        />
      )}
    />
  );
}
