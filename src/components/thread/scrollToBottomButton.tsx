import ArrowDown from 'lucide-react-native/icons/arrow-down';
import { FadeIn, FadeOut } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { Icon } from '@/components/ui/icon';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';

const FADE_MS = 200;

interface ScrollToBottomButtonProps {
  visible: boolean;
  onPress: () => void;
}

export function ScrollToBottomButton({ visible, onPress }: ScrollToBottomButtonProps) {
  const { t } = useTranslation();
  if (!visible) return null;
  return (
    <NativeOnlyAnimatedView
      entering={FadeIn.duration(FADE_MS)}
      exiting={FadeOut.duration(FADE_MS)}
      pointerEvents="box-none"
      style={{ zIndex: 100 }}
      className="absolute inset-x-0 bottom-2.5 items-center"
    >
      <Pressable
        role="button"
        testID={TestIDs.chat.scrollToBottomButton}
        accessibilityLabel={t('v3.a11y.scrollToBottom')}
        hitSlop={8}
        pressedOpacity={0.8}
        onPress={onPress}
        className="bg-surface-base border-border size-10 items-center justify-center rounded-full border shadow-sm"
      >
        <Icon as={ArrowDown} className="size-6" />
      </Pressable>
    </NativeOnlyAnimatedView>
  );
}
