import X from 'lucide-react-native/icons/x';
import { useLeaveFlow } from '@/components/navigation/useLeaveFlow';
import { Icon } from '@/components/ui/icon';
import { Pressable } from '@/components/ui/pressable';
import { useTranslation } from '@/localization';

/** Leads back to where the tool was opened, or to the start when that was a link. */
export function CloseButton({ testID }: { testID: string }) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      accessibilityLabel={t('v3.a11y.close')}
      testID={testID}
      hitSlop={12}
      ripple={{ borderless: true, radius: 24 }}
      className="size-12 items-center justify-center rounded-full"
      onPress={useLeaveFlow()}
    >
      <Icon as={X} className="size-6" />
    </Pressable>
  );
}
