import X from 'lucide-react-native/icons/x';
import { View } from 'react-native';
import { Icon } from '../icon';
import { Pressable } from '../pressable';

export interface SheetCloseProps {
  /** Absent while the sheet can't be closed. */
  onClose?: () => void;
  closeLabel?: string;
  closeTestID?: string;
}

export function SheetCloseButton({ onClose, closeLabel, closeTestID }: SheetCloseProps) {
  // Whatever stands beside the button keeps its place.
  if (!onClose) return <View className="size-12" />;
  return (
    <Pressable
      role="button"
      accessibilityLabel={closeLabel}
      testID={closeTestID}
      pressedOpacity={0.6}
      ripple={{ borderless: true, radius: 24 }}
      onPress={onClose}
      className="size-12 items-center justify-center rounded-full"
    >
      <Icon as={X} className="size-6" />
    </Pressable>
  );
}

/** The bar on top of a sheet, from which it is closed. */
export function SheetCloseBar(props: SheetCloseProps) {
  return (
    <View className="bg-background h-16 flex-row items-center ps-1 pe-4">
      <SheetCloseButton {...props} />
    </View>
  );
}
