import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useTabReentry } from '@/components/navigation/useTabReentry';
import { refreshConversationFolders } from '@/data/conversations/useConversationFolders';
import { useTranslation } from '@/localization';
import { useInboxBarTrailing } from '../bar/useInboxBarTrailing';
import { collectionSegment, type LibraryCollection } from '../library/collection';
import {
  CollectionConversations,
  type CollectionConversationsProps,
} from '../library/collectionConversations';
import { LibraryList } from '../library/libraryList';
import { useCollectionTitle } from '../library/useCollectionTitle';
import { InboxConversationList } from '../list/inboxConversationList';
import { useInboxView } from '../useInboxView';
import { useInboxPanel } from './inboxPanel';
import { useInboxSelectionContext } from './inboxSelectionProvider';
import { PanelHeaderRow } from './panelHeaderRow';

/** The list beside the conversation: the inbox or, in its place, the library. */
export function InboxDrawerContent({ onPicked }: { onPicked: () => void }) {
  const { t } = useTranslation();
  const { view, openLibrary, openCollection, back, reset } = useInboxPanel();
  const { selection, select, clearIfSelected } = useInboxSelectionContext();
  const inbox = useInboxView();
  const trailing = useInboxBarTrailing(inbox.filterMenu, openLibrary);
  useTabReentry({ onLeave: reset });

  const list = {
    selectedId: selection.isNew ? undefined : selection.id,
    onItemPress: (id: string) => {
      select(id);
      onPicked();
    },
    onConversationDeleted: clearIfSelected,
  };

  if (view.kind === 'library') return <LibraryPanel onBack={back} onOpen={openCollection} />;
  if (view.kind === 'collection') {
    const { collection } = view;
    const segment = collectionSegment(collection);
    return <CollectionPanel {...list} key={segment} collection={collection} onBack={back} />;
  }
  return (
    <InboxConversationList
      {...list}
      {...inbox.list}
      header={<PanelHeaderRow title={t('v3.tabs.inbox')} trailing={trailing} />}
    />
  );
}

function useRefreshFoldersOnMount(): void {
  const queryClient = useQueryClient();
  useEffect(() => refreshConversationFolders(queryClient), [queryClient]);
}

interface LibraryPanelProps {
  onBack: () => void;
  onOpen: (collection: LibraryCollection) => void;
}

function LibraryPanel({ onBack, onOpen }: LibraryPanelProps) {
  const { t } = useTranslation();
  useRefreshFoldersOnMount();
  return (
    <>
      <PanelHeaderRow
        title={t('v3.library.title')}
        back={{ label: t('v3.tabs.inbox'), onPress: onBack }}
      />
      <LibraryList onOpen={onOpen} />
    </>
  );
}

interface CollectionPanelProps extends Omit<CollectionConversationsProps, 'header'> {
  onBack: () => void;
}

function CollectionPanel({ collection, onBack, ...list }: CollectionPanelProps) {
  const { t } = useTranslation();
  const title = useCollectionTitle(collection);
  const back = { label: t('v3.library.title'), onPress: onBack };
  return (
    <CollectionConversations
      {...list}
      collection={collection}
      header={<PanelHeaderRow title={title} back={back} />}
    />
  );
}
