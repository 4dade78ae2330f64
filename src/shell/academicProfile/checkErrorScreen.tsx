import { useBlockBack } from '@/components/navigation/useBlockBack';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { AppInitScreen } from '@/shell/launch/cover/appInitScreen';
import { useProfileRecovery } from '@/shell/launch/cover/useProfileRecovery';
import { useCheckErrorRetry } from './useCheckErrorRetry';

/** Looks like the launch cover over a student's record that can't be read. */
export function CheckErrorScreen() {
  const { t } = useTranslation();
  const check = useCheckErrorRetry();
  const { retry, signOut } = useProfileRecovery(check.failure, check.retry, 'check_error');
  useBlockBack();
  return (
    <AppInitScreen
      data={{ state: check.status === 'working' ? 'loading' : 'error' }}
      labels={{
        loading: t('v3.appInit.loading'),
        error: t('v3.appInit.profileError.message'),
        retry: t('v3.appInit.error.submit'),
        signOut: t('v3.appInit.profileError.signOut'),
      }}
      a11yLabels={{ error: t('v3.appInit.a11y.error') }}
      testIDs={TestIDs.academicProfileConfirmation.checkError}
      onRetry={retry}
      onSignOut={signOut}
    />
  );
}
