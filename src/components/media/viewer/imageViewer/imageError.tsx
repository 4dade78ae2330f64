import type { RefObject } from 'react';
import { type Text as PlatformText, View } from 'react-native';
import { ControlIcon } from '@/components/media/glass';
import {
  Empty,
  EmptyContent,
  EmptyDescription,
  EmptyHeader,
  EmptyMedia,
  EmptyTitle,
} from '@/components/ui/emptyHeading';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { useThemePalette } from '@/utils/theme';
import type { Size } from '../mediaGeometry';

interface ImageErrorProps {
  page: Size;
  isActive: boolean;
  titleRef: RefObject<PlatformText | null>;
  onRetry: () => void;
}

/** Takes the place of an image that couldn't be loaded. */
export function ImageError({ page, isActive, titleRef, onRetry }: ImageErrorProps) {
  const { t } = useTranslation();
  const { foreground } = useThemePalette();
  const title = t('v3.mediaLightbox.image.errorTitle');
  return (
    <View aria-hidden={!isActive} style={page}>
      <Empty testID={TestIDs.chat.imageViewer.errorContainer} role="alert" aria-label={title}>
        <EmptyHeader>
          <EmptyMedia>
            <ControlIcon ios="photo" android="broken_image" color={foreground} size={40} />
          </EmptyMedia>
          <EmptyTitle ref={titleRef}>{title}</EmptyTitle>
          <EmptyDescription>{t('v3.mediaLightbox.image.errorDescription')}</EmptyDescription>
        </EmptyHeader>
        <EmptyContent>
          <Button
            variant="outline"
            tabIndex={isActive ? 0 : -1}
            testID={TestIDs.chat.imageViewer.errorRetryButton}
            onPress={onRetry}
          >
            <Text>{t('v3.mediaLightbox.image.retry')}</Text>
          </Button>
        </EmptyContent>
      </Empty>
    </View>
  );
}
