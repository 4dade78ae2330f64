import X from 'lucide-react-native/icons/x';
import { View } from 'react-native';
import { Icon } from './icon';
import { Pressable } from './pressable';

interface SheetAppBarProps {
  /** Absent while the sheet can't be closed. */
  onClose?: () => void;
  closeLabel?: string;
  closeTestID?: string;
}

/** The bar on top of a sheet, from which it is closed. */
export function SheetAppBar({ onClose, closeLabel, closeTestID }: SheetAppBarProps) {
  return (
    <View className="bg-background h-16 flex-row items-center ps-1 pe-4">
      {onClose && (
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
      )}
    </View>
  );
}
