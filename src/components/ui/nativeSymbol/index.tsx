import {
  type AccessibilityProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useThemePalette } from '@/utils/theme';
import { SymbolDrawing } from './symbolDrawing';

const DEFAULT_SYMBOL_SIZE = 24;

export interface NativeSymbolProps {
  /** The symbol's name on iOS. */
  ios?: string;
  /** Its name among the Material Symbols. */
  android?: string;
  size?: number | string;
  color?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

export function resolveSymbolSize(size: number | string | undefined): number {
  if (typeof size === 'string' && size.trim() === '') return DEFAULT_SYMBOL_SIZE;
  const points = Number(size);
  return Number.isFinite(points) && points >= 0 ? points : DEFAULT_SYMBOL_SIZE;
}

/** An image when it has a label; otherwise decoration, which a test may still find. */
function symbolA11yProps(
  label: string | undefined,
  testID: string | undefined,
): AccessibilityProps & { testID?: string } {
  if (label) return { accessible: true, role: 'img', 'aria-label': label, testID };
  if (testID) return { accessible: false, importantForAccessibility: 'auto', testID };
  return { 'aria-hidden': true };
}

/** One glyph of the phone's own symbol vocabulary. */
export function NativeSymbol({
  ios,
  android,
  size,
  color,
  style,
  testID,
  accessibilityLabel,
}: NativeSymbolProps) {
  const { foreground } = useThemePalette();
  const points = resolveSymbolSize(size);

  return (
    <View
      {...symbolA11yProps(accessibilityLabel, testID)}
      style={[styles.box, { width: points, height: points }, style]}
    >
      <SymbolDrawing
        ios={ios}
        android={android}
        size={points}
        color={color && color !== 'currentColor' ? color : foreground}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
});
