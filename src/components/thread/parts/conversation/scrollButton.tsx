import ArrowDown from 'lucide-react-native/icons/arrow-down';
import { useEffect } from 'react';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { Button, type ButtonProps } from '@/components/ui/variantButton';
import { useTranslation } from '@/localization';
import { useConversationScroll } from './conversationScroll';

const RISE = 8;

/** Runs the value to 1 away from the end, and back to 0 at it. */
export function useScrollButtonReveal(reveal: SharedValue<number>, isAtBottom: boolean): void {
  useEffect(() => {
    reveal.set(withTiming(isAtBottom ? 0 : 1, { duration: 150 }));
  }, [reveal, isAtBottom]);
}

/** Leads back to the newest message. */
export function ConversationScrollButton({ onPress, className, ...props }: ButtonProps) {
  const { t } = useTranslation();
  const { isAtBottom, scrollToBottom } = useConversationScroll();
  const reveal = useSharedValue(isAtBottom ? 0 : 1);
  useScrollButtonReveal(reveal, isAtBottom);
  const style = useAnimatedStyle(() => ({
    opacity: reveal.get(),
    transform: [{ translateY: (1 - reveal.get()) * RISE }],
  }));
  return (
    <Animated.View
      aria-hidden={isAtBottom}
      pointerEvents={isAtBottom ? 'none' : 'box-none'}
      className="absolute inset-x-0 bottom-4 items-center"
      style={style}
    >
      <Button
        variant="outline"
        size="icon"
        aria-label={t('v3.a11y.scrollToBottom')}
        onPress={(event) => {
          scrollToBottom();
          onPress?.(event);
        }}
        className={cn('rounded-full', className)}
        {...props}
      >
        <Icon as={ArrowDown} className="size-4" />
      </Button>
    </Animated.View>
  );
}
