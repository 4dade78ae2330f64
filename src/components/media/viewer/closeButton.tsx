import { MediaIconButton, type MediaIconButtonProps } from '@/components/media/glass';

type CloseButtonProps = Omit<MediaIconButtonProps, 'ios' | 'android' | 'size'>;

/** Leaves the picture or the video. */
export const CloseButton = (props: CloseButtonProps) => (
  <MediaIconButton ios="xmark" android="close" size={20} {...props} />
);
