import { useIsFocused, useRouter } from 'expo-router';
import X from 'lucide-react-native/icons/x';
import { useEffect } from 'react';
import { View } from 'react-native';
import { VideoBody } from '@/components/media/viewer/video';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { Icon } from '@/components/ui/icon';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { trackVideoPlayed } from '../askEvents';
import { useRenewalBannerConfig } from './renewalConfig';

const testIDs = TestIDs.inbox.renewalVideo;

/** The video about the renewed questions. */
export function RenewalVideoScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const isFocused = useIsFocused();
  const { videoUrl } = useRenewalBannerConfig();
  const hasVideo = videoUrl !== undefined;
  const title = t('v3.inbox.renewalBanner.videoA11yLabel');

  useEffect(() => {
    if (hasVideo) trackVideoPlayed();
  }, [hasVideo]);

  const closeButton = (
    <Pressable
      role="button"
      aria-label={t('v3.common.close')}
      testID={testIDs.close}
      hitSlop={12}
      pressedOpacity={0.6}
      ripple={{ borderless: true, radius: 20 }}
      onPress={() => router.back()}
      className="p-2"
    >
      <Icon as={X} />
    </Pressable>
  );

  return (
    <View testID={testIDs.root} className="bg-background flex-1">
      <NativeHeader variant="titleLeft" title={title} back={false} right={() => closeButton} />
      <View testID={testIDs.player} className="flex-1">
        {hasVideo && (
          <VideoBody
            url={videoUrl}
            alt={title}
            open={isFocused}
            labels={{
              errorTitle: t('v3.mediaLightbox.video.errorTitle'),
              errorDescription: t('v3.mediaLightbox.video.errorDescription'),
              retryLabel: t('v3.mediaLightbox.video.retry'),
            }}
            retryTestID={testIDs.retry}
          />
        )}
      </View>
    </View>
  );
}
