import Settings from 'lucide-react-native/icons/settings';
import { Button } from '@/components/ui/brandButton';
import { TestIDs } from '@/components/ui/testIds';
import { VyoMessage } from '@/components/ui/vyo';
import { useTranslation } from '@/localization';
import type { KnownPermissionState } from '@/services/permissions/types';

const testIds = TestIDs.notifications.permission;

interface NotificationPermissionFaceProps {
  status: KnownPermissionState | null;
  failed: boolean;
  onAllow: () => void;
  onOpenSettings: () => void;
  onDismiss: () => void;
  onRetry: () => void;
}

export function NotificationPermissionFace({
  status,
  failed,
  onAllow,
  onOpenSettings,
  onDismiss,
  onRetry,
}: NotificationPermissionFaceProps) {
  const { t } = useTranslation();
  if (failed) {
    return (
      <VyoMessage mood="ringing" title={t('v3.common.somethingWentWrong')} testID={testIds.error}>
        <Button size="lg" testID={testIds.retry} onPress={onRetry}>
          {t('v3.common.retry')}
        </Button>
      </VyoMessage>
    );
  }
  // A granted permission closes the screen.
  if (status === null || status === 'granted') return null;

  const notNow = (
    <Button size="lg" hierarchy="ghost" testID={testIds.dismiss} onPress={onDismiss}>
      {t('v3.notifications.permission.dismiss')}
    </Button>
  );
  return status === 'blocked' ? (
    <VyoMessage
      mood="ringing"
      title={t('v3.notifications.permission.deniedTitle')}
      description={t('v3.notifications.permission.deniedDescription')}
    >
      <Button
        size="lg"
        leftIcon={<Settings />}
        testID={testIds.openSettings}
        onPress={onOpenSettings}
      >
        {t('v3.common.openSettings')}
      </Button>
      {notNow}
    </VyoMessage>
  ) : (
    <VyoMessage
      mood="ringing"
      title={t('v3.notifications.permission.title')}
      description={t('v3.notifications.permission.description')}
    >
      <Button size="lg" testID={testIds.allow} onPress={onAllow}>
        {t('v3.notifications.permission.submit')}
      </Button>
      {notNow}
    </VyoMessage>
  );
}
