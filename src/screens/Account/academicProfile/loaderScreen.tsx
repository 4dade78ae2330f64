import { useBlockBack } from '@/components/navigation/useBlockBack';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { PersonalizationLoaderScreen } from '../signUp/personalizationLoaderScreen';
import { useConfirmationSave } from './useConfirmationSave';

/** The end of the confirmation: the answers are saved. */
export function LoaderScreen() {
  const { t } = useTranslation();
  const { hasFailed, retry } = useConfirmationSave();
  useBlockBack();
  return (
    <PersonalizationLoaderScreen
      title={t('v3.academicProfileConfirmation.loader.title')}
      description={t('v3.academicProfileConfirmation.loader.description')}
      spokenWait={t('v3.academicProfileConfirmation.loader.workingAnnouncement')}
      failure={
        hasFailed
          ? {
              message: t('v3.academicProfileConfirmation.loader.saveError'),
              retryLabel: t('v3.academicProfileConfirmation.loader.retry'),
              retryTestID: TestIDs.academicProfileConfirmation.loader.retryButton,
              onRetry: retry,
            }
          : undefined
      }
    />
  );
}
