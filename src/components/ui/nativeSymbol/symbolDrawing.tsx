import { StyleSheet, Text } from 'react-native';
import { SYMBOL_FONT, symbolGlyph } from '@/platform/symbols';
import { useSymbolFontLoaded } from './symbolFont';

export interface SymbolDrawingProps {
  ios?: string;
  android?: string;
  size: number;
  color: string;
}

/** A character of the symbol font; nothing until that is there. */
export function SymbolDrawing({ android, size, color }: SymbolDrawingProps) {
  const isFontLoaded = useSymbolFontLoaded();
  const glyph = symbolGlyph(android);
  if (!isFontLoaded || !glyph) return null;
  return (
    <Text
      aria-hidden
      allowFontScaling={false}
      selectable={false}
      style={[styles.glyph, { fontSize: size, lineHeight: size, color }]}
    >
      {glyph}
    </Text>
  );
}

const styles = StyleSheet.create({
  glyph: {
    fontFamily: SYMBOL_FONT,
    includeFontPadding: false,
    textAlign: 'center',
    textAlignVertical: 'center',
  },
});
