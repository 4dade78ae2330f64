import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useTabReentry } from '@/components/navigation/useTabReentry';
import { refreshConversationFolders } from '@/data/conversations/useConversationFolders';
import { useTranslation } from '@/localization';
import { inboxBar } from '../bar/inboxBar';
import { collectionSegment, type LibraryCollection } from '../library/collection';
import { CollectionConversations } from '../library/collectionConversations';
import { LibraryList } from '../library/libraryList';
import { useCollectionTitle } from '../library/useCollectionTitle';
import { InboxConversationList } from '../list/inboxConversationList';
import { useInboxView } from '../useInboxView';
import { useInboxPanel } from './inboxPanel';
import { PanelHeaderRow } from './panelHeaderRow';

interface InboxDrawerContentProps {
  /** The conversation beside the list, unless it is a new one. */
  selectedId?: string;
  onItemPress: (id: string) => void;
  onConversationDeleted: (id: string) => void;
}

/** The list beside the conversation: the inbox or, in its place, the library. */
export function InboxDrawerContent(list: InboxDrawerContentProps) {
  const { t } = useTranslation();
  const { view, openLibrary, openCollection, back, reset } = useInboxPanel();
  const inbox = useInboxView();
  useTabReentry({ onLeave: reset });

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
      header={
        <PanelHeaderRow
          title={t('v3.tabs.inbox')}
          trailing={inboxBar({
            t,
            filterMenu: inbox.filterMenu,
            onLibraryPress: openLibrary,
          })}
        />
      }
    />
  );
}

interface LibraryPanelProps {
  onBack: () => void;
  onOpen: (collection: LibraryCollection) => void;
}

function LibraryPanel({ onBack, onOpen }: LibraryPanelProps) {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  useEffect(() => refreshConversationFolders(queryClient), [queryClient]);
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

interface CollectionPanelProps extends InboxDrawerContentProps {
  collection: LibraryCollection;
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
