import { useIsFocused } from 'expo-router';
import { View } from 'react-native';
import { VideoBody } from '@/components/media/viewer/video';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { HeaderCloseButton } from '@/components/navigation/pickerSheet';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { GUIDE_VIDEO } from './guideVideo';

const testIDs = TestIDs.mockTest.video;

export function GuideVideoScreen() {
  const { t } = useTranslation();
  const isFocused = useIsFocused();
  const { url, poster } = GUIDE_VIDEO;
  const title = t('v3.mockTestClub.cameraGuide.heading');
  return (
    <View testID={testIDs.root} className="bg-background flex-1">
      <NativeHeader
        variant="titleLeft"
        title={title}
        back={false}
        right={() => (
          <HeaderCloseButton label={t('v3.mediaLightbox.close')} testID={testIDs.close} />
        )}
      />
      <View testID={testIDs.player} className="flex-1">
        {url !== undefined && (
          <VideoBody
            url={url}
            posterUrl={poster}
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
