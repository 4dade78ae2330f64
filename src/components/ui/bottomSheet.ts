import { type RefObject, useEffect, useEffectEvent } from 'react';
import { Keyboard } from 'react-native';
import type { BottomSheetMethods } from '@/platform/bottomSheet';

export {
  BottomSheet,
  BottomSheetFlatList,
  type BottomSheetMethods,
  BottomSheetModal,
  BottomSheetModalProvider,
  BottomSheetScrollView,
  BottomSheetSectionList,
  BottomSheetTextInput,
  BottomSheetView,
  useBottomSheet,
} from '@/platform/bottomSheet';

/** Opens and closes the sheet with a flag of its owner. */
export function useBottomSheetVisibility(
  ref: RefObject<BottomSheetMethods | null>,
  visible: boolean,
): void {
  const follow = useEffectEvent((isVisible: boolean) => {
    if (!isVisible) return ref.current?.dismiss();
    Keyboard.dismiss();
    ref.current?.present();
  });
  useEffect(() => follow(visible), [visible]);
}
