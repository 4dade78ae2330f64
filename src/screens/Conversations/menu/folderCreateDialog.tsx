import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { NameDialog } from './nameDialog';

interface FolderCreateDialogProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  isDuplicate: (name: string) => boolean;
  /** Fails when the folder could not be created. */
  onSubmit: (name: string) => Promise<unknown>;
}

export function FolderCreateDialog({
  open,
  onOpenChange,
  isDuplicate,
  onSubmit,
}: FolderCreateDialogProps) {
  const { t } = useTranslation();

  const create = async (name: string) => {
    if (isDuplicate(name)) return t('v3.folder.validation.nameDuplicate');
    try {
      await onSubmit(name);
    } catch {
      return t('v3.conversationMenu.createFolderError');
    }
  };

  return (
    <NameDialog
      open={open}
      onOpenChange={onOpenChange}
      title={t('v3.folderCreate.title')}
      description={t('v3.folderCreate.description')}
      label={t('v3.folderCreate.nameLabel')}
      placeholder={t('v3.folderCreate.namePlaceholder')}
      submitLabel={t('v3.folderCreate.submit')}
      testIDs={TestIDs.inbox.folderCreateDialog}
      forgivesOnEdit
      onSubmit={create}
    />
  );
}
