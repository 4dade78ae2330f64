import { useBlockBack } from '@/components/navigation/useBlockBack';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { PersonalizationLoaderScreen } from '../signUp/personalizationLoaderScreen';
import { useConfirmationSave } from './useConfirmationSave';

/** The end of the confirmation: the answers are saved. */
export function LoaderScreen() {
  const { t } = useTranslation();
  const { status, retry } = useConfirmationSave();
  useBlockBack();
  return (
    <PersonalizationLoaderScreen
      status={status}
      labels={{
        title: t('v3.academicProfileConfirmation.loader.title'),
        description: t('v3.academicProfileConfirmation.loader.description'),
        error: t('v3.academicProfileConfirmation.loader.saveError'),
        retry: t('v3.academicProfileConfirmation.loader.retry'),
      }}
      a11yLabels={{ working: t('v3.academicProfileConfirmation.loader.workingAnnouncement') }}
      testIDs={TestIDs.academicProfileConfirmation.loader}
      onRetry={retry}
    />
  );
}
