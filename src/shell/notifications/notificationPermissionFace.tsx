import Bell from 'lucide-react-native/icons/bell';
import Settings from 'lucide-react-native/icons/settings';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Icon } from '@/components/ui/icon';
import { IconBadge } from '@/components/ui/iconBadge';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import type { KnownPermissionState } from '@/services/permissions/types';

const testIds = TestIDs.notifications.permission;

interface MessageProps {
  title: string;
  description?: string;
  testID?: string;
  /** The buttons. */
  children: ReactNode;
}

function Message({ title, description, testID, children }: MessageProps) {
  return (
    <View testID={testID} className="w-full max-w-[400px] items-center gap-8 self-center px-6 py-8">
      <IconBadge as={Bell} />
      <View className="items-center gap-2">
        <Text role="heading" className="text-center text-2xl font-semibold">
          {title}
        </Text>
        {description && (
          <Text className="text-muted-foreground text-center text-base leading-relaxed">
            {description}
          </Text>
        )}
      </View>
      <View className="w-full gap-2">{children}</View>
    </View>
  );
}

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
      <Message title={t('v3.common.somethingWentWrong')} testID={testIds.error}>
        <Button size="lg" testID={testIds.retry} onPress={onRetry}>
          <Text>{t('v3.common.retry')}</Text>
        </Button>
      </Message>
    );
  }
  // A granted permission closes the screen.
  if (status === null || status === 'granted') return null;

  const notNow = (
    <Button size="lg" variant="ghost" testID={testIds.dismiss} onPress={onDismiss}>
      <Text>{t('v3.notifications.permission.dismiss')}</Text>
    </Button>
  );
  return status === 'blocked' ? (
    <Message
      title={t('v3.notifications.permission.deniedTitle')}
      description={t('v3.notifications.permission.deniedDescription')}
    >
      <Button size="lg" testID={testIds.openSettings} onPress={onOpenSettings}>
        <Icon as={Settings} />
        <Text>{t('v3.common.openSettings')}</Text>
      </Button>
      {notNow}
    </Message>
  ) : (
    <Message
      title={t('v3.notifications.permission.title')}
      description={t('v3.notifications.permission.description')}
    >
      <Button size="lg" testID={testIds.allow} onPress={onAllow}>
        <Text>{t('v3.notifications.permission.submit')}</Text>
      </Button>
      {notNow}
    </Message>
  );
}
