import { Redirect, router, useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { useAuthStore } from '@/api/session/authStore';
import { openInTabs } from '@/components/navigation/openInTabs';
import { hasTabs } from '@/components/navigation/signedInArea';
import { INBOX_TAB_NAME } from '@/components/navigation/tabRegistry';
import { TestIDs } from '@/components/ui/testIds';
import { SignUpTailResume } from '@/shell/session/signUpTailResume';
import { useTabConfig } from '@/shell/tabs/useTabConfig';
import { useTabConfigReady } from '@/shell/tabs/useTabConfigReady';
import { useColor } from '@/utils/theme';

/** Every launch passes here: it sends the student to the first tab or to signing up. */
export function Landing() {
  const isHydrated = useAuthStore((state) => state.isHydrated);
  const isCarryingOverSession = useAuthStore((state) => state.isCarryingOverSession);
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const isSigningUp = useAuthStore((state) => state.signUpTailPending);

  if (!isHydrated || isCarryingOverSession) return null;
  if (isAuthenticated) return <LandingRedirect />;
  return isSigningUp ? <SignUpTailResume /> : <Redirect href="/onboarding" />;
}

function LandingRedirect() {
  const [firstTab] = useTabConfig();
  const isReady = useTabConfigReady();
  const primary = useColor('--color-primary');
  const path = `/${firstTab?.name ?? INBOX_TAB_NAME}` as const;

  useFocusEffect(
    useCallback(() => {
      if (!isReady) return;
      // Reached from inside the app, this route lies over the tabs: a second set must not open.
      if (hasTabs()) openInTabs(router, path, true);
      else router.replace(path);
    }, [isReady, path]),
  );

  if (isReady) return null;
  return (
    <View
      testID={TestIDs.rootRedirect.loading}
      className="bg-background flex-1 items-center justify-center"
    >
      <ActivityIndicator color={primary} />
    </View>
  );
}
