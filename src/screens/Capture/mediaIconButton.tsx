import {
  ControlIcon,
  type ControlIconProps,
  GlassButton,
  type GlassButtonProps,
  MEDIA_GLYPH,
} from '@/components/media/glass';

type MediaIconButtonProps = Omit<ControlIconProps, 'color'> &
  Pick<GlassButtonProps, 'onPress' | 'accessibilityLabel' | 'accessibilityState' | 'testID'>;

export const MediaIconButton = ({ ios, android, size, ...button }: MediaIconButtonProps) => (
  <GlassButton circular onMedia {...button}>
    <ControlIcon ios={ios} android={android} size={size} color={MEDIA_GLYPH} />
  </GlassButton>
);
