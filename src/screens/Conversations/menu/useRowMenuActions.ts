import { useMemo } from 'react';
import {
  ArchiveIcon,
  ArchiveRestoreIcon,
  PencilIcon,
  StarIcon,
  StarOffIcon,
  TrashIcon,
} from '@/components/ui/menuIcons';
import { platformIcon } from '@/components/ui/platformIcon';
import { TestIDs } from '@/components/ui/testIds';
import type { ConversationScope } from '@/data/conversations/conversationKeys';
import type {
  ClientSendMarkers,
  ConversationFolder,
} from '@/data/conversations/conversationRecord';
import type { TranslateFn } from '@/localization';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import type { RowMenuAction } from './rowMenu';

/** What can be done with a conversation; each takes its uuid. */
export type ConversationHandlers = {
  rename: (conversationUuid: string) => void;
  delete: (conversationUuid: string) => void;
  favourite: (conversationUuid: string) => void;
  archive: (conversationUuid: string) => void;
  restore: (conversationUuid: string) => void;
  report: (conversationUuid: string) => void;
  createFolder: (conversationUuid: string) => void;
  moveToFolder: (conversationUuid: string, folder: ConversationFolder) => void;
  removeFromFolder: (conversationUuid: string) => void;
};

type FolderId = ConversationFolder['id'];

/** What decides which actions a conversation has. */
export type RowMenuState = {
  sendStatus?: ClientSendMarkers['send_status'];
  isFavourite: boolean;
  folderId?: FolderId;
};

/** Conversations share a menu while they are alike in all of these. */
const DECIDING: Record<keyof RowMenuState, true> = {
  sendStatus: true,
  isFavourite: true,
  folderId: true,
};
const decidingFields = Object.keys(DECIDING) as (keyof RowMenuState)[];

export type GetRowActions = (row: RowMenuState) => RowMenuAction[];

const testIDs = TestIDs.inbox.actionMenu;
const FolderIcon = platformIcon('folder', 'folder');
const NewFolderIcon = platformIcon('folder.badge.plus', 'create_new_folder');
const NoFolderIcon = platformIcon('folder.badge.minus', 'folder_off');

/** Actions that share their name with their handler, their text and their test identifier. */
type PlainAction = 'rename' | 'favourite' | 'removeFromFolder' | 'archive' | 'restore' | 'delete';

const NO_ACTIONS: RowMenuAction[] = [];

function createRowMenu(
  t: TranslateFn,
  scope: ConversationScope,
  folders: readonly ConversationFolder[],
  handlers: () => ConversationHandlers,
): GetRowActions {
  const plain = (name: PlainAction, icon: RowMenuAction['icon']): RowMenuAction => ({
    name,
    label: t(`v3.conversationMenu.${name}`),
    icon,
    testID: testIDs[name],
    section: 0,
    onPress: (id) => handlers()[name](id),
  });

  const folderLevel = (ownFolderId: FolderId | undefined): RowMenuAction[] => [
    {
      name: 'folder:new',
      label: t('v3.conversationMenu.newFolder'),
      icon: NewFolderIcon,
      testID: testIDs.newFolder,
      section: 0,
      onPress: (id) => handlers().createFolder(id),
    },
    ...folders
      .filter(({ id }) => id !== ownFolderId)
      .map((folder) => ({
        name: `folder:${folder.id}`,
        label: folder.name,
        icon: FolderIcon,
        testID: testIDs.folderOption(folder.id),
        section: 1,
        onPress: (id: string) => handlers().moveToFolder(id, folder),
      })),
  ];

  const rename = plain('rename', PencilIcon);
  const remove = { ...plain('delete', TrashIcon), section: 1, destructive: true };
  const shelve =
    scope === 'archived' ? plain('restore', ArchiveRestoreIcon) : plain('archive', ArchiveIcon);

  const build = ({ sendStatus, isFavourite, folderId }: RowMenuState): RowMenuAction[] => {
    if (sendStatus === 'failed') return [rename, remove];
    const isFiled = folderId !== undefined;
    return [
      rename,
      isFavourite
        ? {
            ...plain('favourite', StarOffIcon),
            label: t('v3.conversationMenu.removeFavourite'),
          }
        : plain('favourite', StarIcon),
      {
        name: 'folder',
        label: t(isFiled ? 'v3.conversationMenu.moveToFolder' : 'v3.conversationMenu.addToFolder'),
        icon: isFiled ? FolderIcon : NewFolderIcon,
        testID: testIDs.folder,
        section: 0,
        children: folderLevel(folderId),
        onPress: () => {},
      },
      ...(isFiled ? [plain('removeFromFolder', NoFolderIcon)] : []),
      shelve,
      remove,
    ];
  };

  // Rows of a list are compared by identity: conversations in the same state share one menu.
  const menus = new Map<string, RowMenuAction[]>();
  return (row) => {
    if (row.sendStatus === 'queued') return NO_ACTIONS;
    const state = decidingFields.map((field) => row[field]).join('|');
    const menu = menus.get(state) ?? build(row);
    menus.set(state, menu);
    return menu;
  };
}

/** Gives the menu of each conversation in a list of this scope. */
export function useRowMenuActions(
  t: TranslateFn,
  scope: ConversationScope,
  handlers: ConversationHandlers,
  folders: readonly ConversationFolder[],
): GetRowActions {
  const latest = useSyncedRef(handlers);
  return useMemo(
    () => createRowMenu(t, scope, folders, () => latest.current),
    [t, scope, folders, latest],
  );
}
