export {
  type FrostedColors,
  frostedFallback,
  GLASS_FALLBACK_INTENSITY,
  MEDIA_BACKDROP,
  MEDIA_GLASS_TINT,
  MEDIA_GLYPH,
} from './colors';
export { ControlIcon, type ControlIconProps } from './controlIcon';
export { GlassButton, type GlassButtonProps } from './glassButton';
export {
  GlassToolbar,
  GlassToolbarButton,
  type GlassToolbarButtonProps,
  GlassToolbarDivider,
  type GlassToolbarProps,
} from './glassToolbar';
export { MediaIconButton, type MediaIconButtonProps } from './mediaIconButton';
export { MediaUnderGlass } from './mediaUnderGlass';
export { RotateToolbar } from './rotateToolbar';
