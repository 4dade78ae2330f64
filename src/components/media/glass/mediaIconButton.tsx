import { MEDIA_GLYPH } from './colors';
import { ControlIcon, type ControlIconProps } from './controlIcon';
import { GlassButton, type GlassButtonProps } from './glassButton';

export type MediaIconButtonProps = Omit<ControlIconProps, 'color'> &
  Omit<GlassButtonProps, 'children' | 'circular' | 'onMedia'>;

/** The round button of a camera, picture or video. */
export const MediaIconButton = ({ ios, android, size, ...button }: MediaIconButtonProps) => (
  <GlassButton circular onMedia {...button}>
    <ControlIcon ios={ios} android={android} size={size} color={MEDIA_GLYPH} />
  </GlassButton>
);
