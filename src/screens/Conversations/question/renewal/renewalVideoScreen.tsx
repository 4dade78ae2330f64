import { useEffect } from 'react';
import { VideoScreen } from '@/components/media/viewer/video/videoScreen';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { trackVideoPlayed } from '../askEvents';
import { useRenewalBannerConfig } from './renewalConfig';

/** The video about the renewed questions. */
export function RenewalVideoScreen() {
  const { t } = useTranslation();
  const { videoUrl } = useRenewalBannerConfig();
  const hasVideo = videoUrl !== undefined;

  useEffect(() => {
    if (hasVideo) trackVideoPlayed();
  }, [hasVideo]);

  return (
    <VideoScreen
      title={t('v3.inbox.renewalBanner.videoA11yLabel')}
      url={videoUrl}
      testIDs={TestIDs.inbox.renewalVideo}
    />
  );
}
