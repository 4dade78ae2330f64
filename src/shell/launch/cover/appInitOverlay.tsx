import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { TestIDs } from '@/components/ui/testIds';
import type { ProfileLoadFailure } from '@/data/account/profileLoadFailure';
import { useTranslation } from '@/localization';
import { AppInitScreen } from './appInitScreen';
import { useBlockHardwareBack } from './useBlockHardwareBack';
import { useProfileRecovery } from './useProfileRecovery';

interface AppInitOverlayProps {
  opacity: SharedValue<number>;
  isCoverVisible: boolean;
  profileLoadFailure: ProfileLoadFailure;
  refetchProfile: () => unknown;
}

/** The launch cover over the whole window. */
export function AppInitOverlay({
  opacity,
  isCoverVisible,
  profileLoadFailure,
  refetchProfile,
}: AppInitOverlayProps) {
  const { t } = useTranslation();
  const { retry, signOut } = useProfileRecovery(profileLoadFailure, refetchProfile);
  const showsFailure = profileLoadFailure !== null && isCoverVisible;
  useBlockHardwareBack(showsFailure);
  const fadingStyle = useAnimatedStyle(() => ({ opacity: opacity.value }));

  return (
    <Animated.View
      testID={TestIDs.appInit.screen}
      aria-modal={showsFailure}
      className="absolute inset-0 z-50"
      style={[fadingStyle, { pointerEvents: isCoverVisible ? 'box-none' : 'none' }]}
    >
      <AppInitScreen
        data={{ state: profileLoadFailure === null ? 'loading' : 'error' }}
        labels={{
          loading: t('v3.appInit.loading'),
          error: t('v3.appInit.profileError.message'),
          retry: t('v3.appInit.error.submit'),
          signOut: t('v3.appInit.profileError.signOut'),
        }}
        a11yLabels={{ error: t('v3.appInit.a11y.error') }}
        testIDs={TestIDs.appInit}
        onRetry={retry}
        onSignOut={signOut}
      />
    </Animated.View>
  );
}
