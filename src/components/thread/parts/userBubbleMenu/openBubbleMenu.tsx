import Copy from 'lucide-react-native/icons/copy';
import type { Ref } from 'react';
import { type LayoutChangeEvent, Pressable as PlatformPressable, View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { useAndroidBackHandler } from '@/components/navigation/useAndroidBackHandler';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { Icon } from '@/components/ui/icon';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';

interface OpenBubbleMenuProps {
  /** Null until the menu has been measured. */
  place: { top: number; right: number } | null;
  itemRef: Ref<View>;
  copyLabel: string;
  onCopy: () => void;
  onClose: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
}

export function OpenBubbleMenu({
  place,
  itemRef,
  copyLabel,
  onCopy,
  onClose,
  onLayout,
}: OpenBubbleMenuProps) {
  useAndroidBackHandler(onClose);
  return (
    <View className="pointer-events-auto absolute inset-0 z-50">
      <PlatformPressable
        aria-hidden
        testID={TestIDs.chat.nativeTimeline.bubbleMenuOverlay}
        onPressIn={onClose}
        className="absolute inset-0 cursor-auto"
      />
      <NativeOnlyAnimatedView
        // Created anew once it has its place: only then may it be seen to come.
        key={place ? 'placed' : 'measuring'}
        entering={place ? FadeIn.duration(150) : undefined}
        role="menu"
        aria-modal
        onAccessibilityEscape={onClose}
        onLayout={onLayout}
        pointerEvents={place ? 'auto' : 'none'}
        style={place ?? { top: 0, right: 0, opacity: 0 }}
        className="border-border bg-popover absolute rounded-lg border p-1 shadow-md shadow-black/5"
      >
        <Pressable
          ref={itemRef}
          role="menuitem"
          aria-label={copyLabel}
          testID={TestIDs.chat.nativeTimeline.bubbleMenuCopy}
          onPress={onCopy}
          className="active:bg-primary-subtle min-h-10 flex-row items-center gap-3 rounded-md px-3 py-2"
        >
          <Icon as={Copy} className="size-4" />
          <Text className="text-popover-foreground">{copyLabel}</Text>
        </Pressable>
      </NativeOnlyAnimatedView>
    </View>
  );
}
