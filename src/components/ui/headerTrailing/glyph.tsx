import { NativeSymbol } from '../nativeSymbol';
import { type HeaderIcon, iosSymbol } from './config';

interface GlyphProps {
  icon: HeaderIcon;
  size: number;
  color: string;
}

/** The glyphs have more room around them than the sizes of the design allow for. */
const GLYPH_MARGIN = 2;

export function Glyph({ icon, size, color }: GlyphProps) {
  return (
    <NativeSymbol
      ios={iosSymbol(icon)}
      android={icon.md}
      size={size + GLYPH_MARGIN}
      color={color}
    />
  );
}
