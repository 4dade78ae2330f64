import { View } from 'react-native';
import { MEDIA_GLYPH } from '@/components/media/glass';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoPicture } from '@/components/ui/vyo';
import { useTranslation } from '@/localization';
import { ensurePermission, usePermissionState } from '@/services/permissions';

/** Stands on the camera's dark page while the student has not allowed the camera. */
export function CameraClosed() {
  const { t } = useTranslation();
  const permission = usePermissionState('camera');
  if (permission === 'granted' || permission === 'unknown') return null;
  return (
    <View className="flex-1 items-center justify-center gap-4 px-8">
      <VyoPicture mood="asleep" size={112} />
      <View className="gap-2">
        <Text
          role="heading"
          className="text-center text-lg font-semibold"
          style={{ color: MEDIA_GLYPH }}
        >
          {t('v3.qa.permission.cameraDeniedTitle')}
        </Text>
        <Text className="text-center opacity-70" style={{ color: MEDIA_GLYPH }}>
          {t('v3.qa.permission.cameraDeniedAsk')}
        </Text>
      </View>
      <Button onPress={() => ensurePermission('camera', 'soruCozum')}>
        <Text>{t('v3.qa.permission.allowCta')}</Text>
      </Button>
    </View>
  );
}
