import { useTranslation } from '@/localization';
import { Modal } from '@/platform/modal';
import { ImageViewer, type ImageViewerProps } from './imageViewer';

/** The viewer above everything else. It shows while it is mounted. */
export function ImageViewerModal(props: ImageViewerProps) {
  const { t } = useTranslation();
  return (
    <Modal
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      accessibilityLabel={t('v3.mediaLightbox.dialogTitle')}
      onRequestClose={props.onClose}
    >
      <ImageViewer {...props} />
    </Modal>
  );
}
