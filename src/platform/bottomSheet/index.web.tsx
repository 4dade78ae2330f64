import {
  type BottomSheetProps,
  BottomSheetModal as PlainModal,
  BottomSheet as PlainSheet,
} from '@expo/ui/community/bottom-sheet';

export * from '@expo/ui/community/bottom-sheet';

/**
 * Gives the browser's sheet, which is white, padded and as wide as the window by itself, the phone's
 * look. These styles reach the page as CSS.
 */
const SURFACE = {
  maxWidth: 640,
  marginInline: 'auto',
  padding: 0,
  backgroundColor: 'var(--color-sheet)',
  borderTop: '1px solid var(--color-border-subtle)',
} as const;

export function BottomSheet({ backgroundStyle, ...props }: BottomSheetProps) {
  return <PlainSheet {...props} backgroundStyle={[SURFACE, backgroundStyle]} />;
}

export function BottomSheetModal({ backgroundStyle, ...props }: BottomSheetProps) {
  return <PlainModal {...props} backgroundStyle={[SURFACE, backgroundStyle]} />;
}
