import {
  type BottomSheetProps,
  BottomSheetModal as PlainModal,
  BottomSheet as PlainSheet,
} from '@expo/ui/community/bottom-sheet';

export * from '@expo/ui/community/bottom-sheet';

/** The browser's sheet is white and padded unless told otherwise. Its styles go to the page as CSS. */
const SURFACE = {
  padding: 0,
  backgroundColor: 'var(--color-background)',
  borderTop: '1px solid var(--color-border-subtle)',
};

export function BottomSheet({ backgroundStyle, ...props }: BottomSheetProps) {
  return <PlainSheet {...props} backgroundStyle={[SURFACE, backgroundStyle]} />;
}

export function BottomSheetModal({ backgroundStyle, ...props }: BottomSheetProps) {
  return <PlainModal {...props} backgroundStyle={[SURFACE, backgroundStyle]} />;
}
