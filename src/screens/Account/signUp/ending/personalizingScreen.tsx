import { useBlockBack } from '@/components/navigation/useBlockBack';
import { useTranslation } from '@/localization';
import { PersonalizationLoaderScreen } from '../personalizationLoaderScreen';
import { usePersonalizationRelease } from './usePersonalizationRelease';

/** The last moments of signing up. */
export function PersonalizingScreen() {
  const { t } = useTranslation();
  useBlockBack();
  usePersonalizationRelease();
  return (
    <PersonalizationLoaderScreen
      title={t('v3.signUpPersonalization.loader.title')}
      description={t('v3.signUpPersonalization.loader.description')}
      spokenWait={t('v3.signUpPersonalization.loader.a11y.working')}
    />
  );
}
