import { Children, isValidElement, type ReactNode, useMemo, useRef, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { cn } from '@/components/ui/cn';
import type { ListRef } from '@/components/ui/list';
import { useTranslation } from '@/localization';
import { type ConversationScroll, ConversationScrollContext } from './conversationScroll';
import { ConversationScrollButton } from './scrollButton';

export { ConversationContent } from './content';
export { useConversationScroll } from './conversationScroll';
export { ConversationScrollButton, useScrollButtonReveal } from './scrollButton';
export { ConversationEmptyState, ConversationLoading } from './states';

const BOTTOM_THRESHOLD = 50;

interface ConversationProps extends ViewProps {
  onAtBottomChange?: (isAtBottom: boolean) => void;
  children?: ReactNode;
}

/** The frame of a conversation whose messages are its child elements. */
export function Conversation({
  onAtBottomChange,
  className,
  children,
  ...props
}: ConversationProps) {
  const { t } = useTranslation();
  const listRef = useRef<ListRef>(null);
  const [isAtBottom, setIsAtBottom] = useState(true);

  const scroll = useMemo<ConversationScroll>(
    () => ({
      listRef,
      isAtBottom,
      scrollToBottom: (animated = true) => void listRef.current?.scrollToEnd({ animated }),
      handleScroll: ({ nativeEvent: { contentSize, layoutMeasurement, contentOffset } }) => {
        const distance = contentSize.height - layoutMeasurement.height - contentOffset.y;
        const isNear = distance <= BOTTOM_THRESHOLD;
        if (isNear === isAtBottom) return;
        setIsAtBottom(isNear);
        onAtBottomChange?.(isNear);
      },
    }),
    [isAtBottom, onAtBottomChange],
  );

  const isButton = (child: ReactNode) =>
    isValidElement(child) && child.type === ConversationScrollButton;
  const parts = Children.toArray(children);
  return (
    <ConversationScrollContext value={scroll}>
      <View
        accessibilityRole="summary"
        aria-label={t('v3.a11y.conversation')}
        className={cn('relative flex-1 overflow-hidden', className)}
        {...props}
      >
        {parts.filter((part) => !isButton(part))}
        {parts.filter(isButton)}
      </View>
    </ConversationScrollContext>
  );
}
