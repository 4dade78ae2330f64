import { type ReactElement, useState } from 'react';
import { TestIDs } from '@/components/ui/testIds';
import type { ConversationCategory } from '@/data/conversations/conversationRecord';
import { InboxTabSwitch } from '../inboxTabSwitch';
import { InboxConversationList } from '../list/inboxConversationList';
import { collectionEmptyCopy, collectionList, type LibraryCollection } from './collection';

export interface CollectionConversationsProps {
  collection: LibraryCollection;
  header?: ReactElement;
  selectedId?: string;
  onItemPress: (id: string) => void;
  onConversationDeleted?: (id: string) => void;
}

/** The conversations of a collection, its questions first. */
export function CollectionConversations({ collection, ...list }: CollectionConversationsProps) {
  const [category, setCategory] = useState<ConversationCategory>('qa');
  return (
    <InboxConversationList
      {...list}
      {...collectionList(collection)}
      category={category}
      emptyCopy={collectionEmptyCopy(collection, category)}
      listHeader={
        <InboxTabSwitch
          category={category}
          onChange={setCategory}
          testID={TestIDs.library.collectionTabSwitch}
        />
      }
    />
  );
}
