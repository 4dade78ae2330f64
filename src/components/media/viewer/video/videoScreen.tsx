import { useIsFocused } from 'expo-router';
import { View } from 'react-native';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { HeaderCloseButton } from '@/components/navigation/pickerSheet';
import { useTranslation } from '@/localization';
import { VideoBody, type VideoBodyProps } from './videoBody';

interface VideoScreenProps extends Pick<VideoBodyProps, 'posterUrl'> {
  title: string;
  /** The screen stays empty without one. */
  url: string | undefined;
  testIDs: { root: string; close: string; player: string; retry: string };
}

/** A screen of its own for one video, which plays while the screen is in front. */
export function VideoScreen({ title, url, posterUrl, testIDs }: VideoScreenProps) {
  const { t } = useTranslation();
  const isFocused = useIsFocused();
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
            posterUrl={posterUrl}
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
