import { createContext, type RefObject, use } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { ListRef } from '@/components/ui/list';

export type ConversationScroll = {
  listRef: RefObject<ListRef | null>;
  isAtBottom: boolean;
  scrollToBottom: (animated?: boolean) => void;
  handleScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
};

export const ConversationScrollContext = createContext<ConversationScroll>({
  listRef: { current: null },
  isAtBottom: true,
  scrollToBottom: () => {},
  handleScroll: () => {},
});

export const useConversationScroll = (): ConversationScroll => use(ConversationScrollContext);
