import { useConversationFolders } from '@/data/conversations/useConversationFolders';
import { useTranslation } from '@/localization';
import type { LibraryCollection } from './collection';

export function useCollectionTitle(collection: LibraryCollection): string {
  const { t } = useTranslation();
  const folders = useConversationFolders();
  if (collection.kind !== 'folder') return t(`v3.${collection.kind}.title`);
  return folders.find(({ id }) => id === collection.id)?.name ?? t('v3.library.title');
}
