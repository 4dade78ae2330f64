import { Children, isValidElement, type ReactElement, type ReactNode } from 'react';
import { View } from 'react-native';
import { List, type ListProps } from '@/components/ui/list';
import { KeyboardDragArea } from '../../keyboardDragArea';
import type { MessageRole } from '../message';
import { useConversationScroll } from './conversationScroll';

type Item = { id: string; element: ReactElement; from?: MessageRole; gap: number };

function gapBetween(previous: MessageRole | undefined, next: MessageRole | undefined): number {
  if (!previous || !next) return 0;
  if (previous === next) return 8;
  return previous === 'ai' || next === 'ai' ? 40 : 16;
}

function toItems(children: ReactNode): Item[] {
  const items: Item[] = [];
  Children.forEach(children, (element) => {
    if (!isValidElement<{ from?: MessageRole }>(element)) return;
    const { from } = element.props;
    const id = element.key ?? `item-${items.length}`;
    items.push({ id, element, from, gap: gapBetween(items.at(-1)?.from, from) });
  });
  return items;
}

const CONTENT_STYLE = { flexGrow: 1, padding: 16, paddingBottom: 100 };

type ConversationContentProps = { children?: ReactNode } & Partial<
  Omit<ListProps<Item>, 'data' | 'renderItem' | 'ref'>
>;

/** The messages, apart from each other by who sent them. */
export function ConversationContent({ children, ...props }: ConversationContentProps) {
  const { listRef, handleScroll } = useConversationScroll();
  return (
    <KeyboardDragArea>
      <List
        ref={listRef}
        data={toItems(children)}
        keyExtractor={({ id }) => id}
        renderItem={({ item: { element, gap } }) =>
          gap > 0 ? <View style={{ marginTop: gap }}>{element}</View> : element
        }
        recycleItems
        alignItemsAtEnd
        maintainScrollAtEnd
        maintainVisibleContentPosition
        drawDistance={600}
        onScroll={handleScroll}
        scrollEventThrottle={16}
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={CONTENT_STYLE}
        className="flex-1"
        {...props}
      />
    </KeyboardDragArea>
  );
}
