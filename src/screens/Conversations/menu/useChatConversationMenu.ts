import { useQueryClient } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { useCachedValue } from '@/api/useCachedValue';
import { tabHref } from '@/components/navigation/tabAddress';
import { resolveThreadBack } from '@/components/thread/threadBack';
import type { HeaderMenuAction, HeaderMenuItem } from '@/components/ui/headerTrailing';
import { TestIDs } from '@/components/ui/testIds';
import { conversationQuery } from '@/data/conversations/conversationQuery';
import { findCachedRow } from '@/data/conversations/lists/conversationListEdits';
import { refreshConversationFolders } from '@/data/conversations/useConversationFolders';
import { useTranslation } from '@/localization';
import { conversationMenuSections, type RowMenuAction } from './rowMenu';
import { useConversationActions } from './useConversationActions';
import { useRefreshFoldersOnFocus } from './useRefreshFoldersOnFocus';
import { useRowMenuActions } from './useRowMenuActions';

/** The header's own form of a menu: all sections but the first stand between lines. */
function toTrailingMenuActions(
  rows: readonly RowMenuAction[],
  conversationUuid: string,
): HeaderMenuAction[] {
  const toItem = (row: RowMenuAction): HeaderMenuAction => ({
    id: row.name,
    label: row.label,
    icon: { sf: row.icon.platform.ios, md: row.icon.platform.android },
    destructive: row.destructive,
    selected: row.selected,
    disabled: row.disabled,
    ...(row.children
      ? { children: toTrailingMenuActions(row.children, conversationUuid) }
      : { onPress: () => row.onPress(conversationUuid) }),
  });
  const [first = [], ...others] = conversationMenuSections(rows);
  return [
    ...first.map(toItem),
    ...others.map((section) => ({
      id: `section:${section[0]?.name}`,
      label: '',
      inline: true,
      children: section.map(toItem),
    })),
  ];
}

/** What the caches hold of the open conversation, kept up to date. */
function useOpenConversation(id: string | null) {
  const record = useCachedValue(
    'conversations',
    (queryClient) => id && queryClient.getQueryData(conversationQuery(id).queryKey),
  );
  const row = useCachedValue(
    'conversations',
    (queryClient) => id && findCachedRow(queryClient, id),
  );
  return { ...(row || undefined), ...(record || undefined) };
}

type ChatConversationMenuOptions = {
  conversationUuid: string | null;
  /** The server has the conversation, and it stands on a screen of its own. */
  enabled: boolean;
};

/** The menu in the header of an open conversation; null when there is nothing to be done with it. */
export function useChatConversationMenu({
  conversationUuid,
  enabled,
}: ChatConversationMenuOptions): { menu: HeaderMenuItem | null; dialogs: React.ReactNode } {
  const { t } = useTranslation();
  const router = useRouter();
  const queryClient = useQueryClient();
  const id = enabled ? conversationUuid : null;
  const { title = '', emoji = '', ...known } = useOpenConversation(id);
  const isFavourite = known.is_favourite ?? false;
  useRefreshFoldersOnFocus(enabled);

  const { handlers, folders, dialogs } = useConversationActions({
    lookup: (uuid) => (uuid === id ? { id, title, emoji, isFavourite } : undefined),
    // There is nothing to be seen here any more.
    beforeDelete: () => resolveThreadBack(router, () => tabHref('/inbox')),
  });
  const scope = known.archived_at ? 'archived' : 'inbox';
  const rows = useRowMenuActions(
    t,
    scope,
    handlers,
    folders,
  )({
    isFavourite,
    sendStatus: known.send_status,
    folderId: known.folder?.id,
  });
  if (!id || rows.length === 0) return { menu: null, dialogs };

  const menu: HeaderMenuItem = {
    label: '',
    icon: { sf: 'ellipsis', md: 'more_horiz' },
    menuTitle: title.trim() || undefined,
    a11yLabel: t('v3.conversationMenu.moreOptions'),
    testID: TestIDs.chat.menuButton,
    onOpen: () => refreshConversationFolders(queryClient),
    actions: toTrailingMenuActions(rows, id),
  };
  return { menu, dialogs };
}
