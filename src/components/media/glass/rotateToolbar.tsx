import { MEDIA_GLYPH } from './colors';
import { GlassToolbar, GlassToolbarButton, GlassToolbarDivider } from './glassToolbar';

interface RotateToolbarProps {
  labels: { rotateLeft?: string; rotateRight?: string };
  testIDs?: { rotateLeft?: string; rotateRight?: string };
  disabled?: boolean;
  onRotate: (degrees: 90 | -90) => void;
}

/** Turns the current picture. */
export const RotateToolbar = ({ labels, testIDs, disabled, onRotate }: RotateToolbarProps) => (
  <GlassToolbar onMedia>
    <GlassToolbarButton
      ios="rotate.left"
      android="rotate_left"
      color={MEDIA_GLYPH}
      disabled={disabled}
      accessibilityLabel={labels.rotateLeft}
      testID={testIDs?.rotateLeft}
      onPress={() => onRotate(-90)}
    />
    <GlassToolbarDivider color={MEDIA_GLYPH} />
    <GlassToolbarButton
      ios="rotate.right"
      android="rotate_right"
      color={MEDIA_GLYPH}
      disabled={disabled}
      accessibilityLabel={labels.rotateRight}
      testID={testIDs?.rotateRight}
      onPress={() => onRotate(90)}
    />
  </GlassToolbar>
);
