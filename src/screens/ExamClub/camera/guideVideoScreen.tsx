import { VideoScreen } from '@/components/media/viewer/video/videoScreen';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { GUIDE_VIDEO } from './guideVideo';

export function GuideVideoScreen() {
  const { t } = useTranslation();
  return (
    <VideoScreen
      title={t('v3.mockTestClub.cameraGuide.heading')}
      url={GUIDE_VIDEO.url}
      posterUrl={GUIDE_VIDEO.poster}
      testIDs={TestIDs.mockTest.video}
    />
  );
}
