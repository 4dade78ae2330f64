import { Stack, ThemeProvider, useRootNavigationState, useSegments } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useMemo } from 'react';
import {
  SafeAreaInsetsContext,
  SafeAreaView,
  useSafeAreaInsets,
} from 'react-native-safe-area-context';
import { useAuthStore } from '@/api/session/authStore';
import { fullScreenModal, modal } from '@/components/navigation/presentation';
import { useApplyStoredTheme, useNavigationTheme } from '@/components/ui/navigationTheme';
import { useColor } from '@/components/ui/theme';
import { useAuthGate } from '@/hooks/auth/useAuthGate';
import { useLegacySessionCarryOver } from '@/hooks/auth/useLegacySessionCarryOver';
import { useSessionRestore } from '@/hooks/auth/useSessionRestore';
import { useUser } from '@/hooks/auth/useUser';
import { useSystemSideBarRegion } from '@/hooks/useSystemSideBarRegion';
import { useFollowPhoneLanguage, useLocaleStore, useReconcileIosLanguage } from '@/localization';
import { useRuntimeCopy } from '@/localization/runtimeCopy';
import { useAcademicProfileGate } from '@/screens/AcademicProfile/useAcademicProfileGate';
import { CleverTapHost } from '@/screens/Campaigns/cleverTapHost';
import { AirbridgeHost } from '@/screens/Links/airbridgeHost';
import { NotificationsHost } from '@/screens/Notifications/notificationsHost';
import { LogoutBlockingOverlay } from '@/screens/SignIn/logoutBlockingOverlay';
import {
  navigatorInsetsFor,
  offlineStripHeight,
  offlineStripReserveFor,
  useOfflineBannerLayout,
} from '@/screens/Tabs/offlineBannerLayout';
import { isOverTabs } from '@/screens/Tabs/tabRoutes';
import { useTabConfigReady } from '@/screens/Tabs/useTabConfigReady';
import { AnalyticsHost } from '@/services/analytics/analyticsHost';
import { IntercomHost } from '@/services/intercom/intercomHost';
import { useCountryDetection } from '@/services/launchCountry';
import { useTrackingGate } from '@/services/permissions';
import { useAndroidModalStore } from '@/store/androidModalStore';
import { useRouteOverTabsStore } from '@/store/routeOverTabsStore';
import { isProductionBinary } from '@/utils/buildIdentity';
import { isIOS } from '@/utils/platformFacts';
import { AppErrorBoundary } from './appErrorBoundary';
import { AppVideoDock } from './appVideoDock';
import { AppInitOverlay } from './cover/appInitOverlay';
import { useAppInitDismissal } from './cover/useAppInitDismissal';
import { useHideSplashOnNavReady } from './cover/useHideSplashOnNavReady';
import { OfflineBannerHost } from './offlineBanner';
import { isFullHeightSheetRoute } from './presentedRoutes';
import { sideInsetScreenLayout } from './sideInsetScene';
import { useUpdateCheck } from './useUpdateCheck';

const screenLayout = sideInsetScreenLayout('(app)');
const platform = isIOS ? 'ios' : 'android';

/** The root stack, the launch cover over it and the hosts that live as long as the app. */
export function RootLayoutNav({ isCacheRestored }: { isCacheRestored: boolean }) {
  const navKey = useRootNavigationState()?.key;
  const segments: string[] = useSegments();
  const { navigationTheme, isDarkBackground } = useNavigationTheme();

  useApplyStoredTheme();
  useCountryDetection();
  useRuntimeCopy();
  useFollowPhoneLanguage();
  useReconcileIosLanguage();
  useHideSplashOnNavReady(navKey);
  usePublishRouteOverTabs(segments);

  const { cover, refetchUser } = useLaunchCover(navKey, isCacheRestored);
  useTrackingGate(cover.isSpineReady);
  useAuthGate();
  useAcademicProfileGate(cover.isGateReady);
  useSessionRestore();
  useLegacySessionCarryOver();
  useUpdateCheck();

  const hasIsolatedModal = useAndroidModalStore((state) => state.open > 0);
  const isCoveredByFailure = cover.isCoverVisible && cover.profileLoadFailed;

  return (
    <ThemeProvider value={navigationTheme}>
      <StatusBar animated style={isDarkBackground ? 'light' : 'dark'} />
      <AppVideoDock segments={segments}>
        <NavigatorView segments={segments} isHidden={hasIsolatedModal || isCoveredByFailure}>
          <AppErrorBoundary>
            <RootStack />
          </AppErrorBoundary>
        </NavigatorView>
        <OfflineBannerHost />
        <NotificationsHost />
        <IntercomHost />
        <CleverTapHost />
        <AirbridgeHost />
        <AnalyticsHost />
        <LogoutBlockingOverlay />
      </AppVideoDock>
      {cover.isInitDismissed ? null : (
        <AppInitOverlay
          opacity={cover.initOpacity}
          isCoverVisible={cover.isCoverVisible}
          profileLoadFailure={cover.profileLoadFailure}
          refetchProfile={refetchUser}
        />
      )}
    </ThemeProvider>
  );
}

function useLaunchCover(navKey: string | undefined, isCacheRestored: boolean) {
  const isHydrated = useAuthStore((state) => state.isHydrated);
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const isRestoringSession = useAuthStore((state) => state.isRestoringSession);
  const isCarryingOverSession = useAuthStore((state) => state.isCarryingOverSession);
  const isCountryDetected = useLocaleStore((state) => state.isCountryDetected);
  const isTabConfigReady = useTabConfigReady();
  const user = useUser();
  const cover = useAppInitDismissal({
    navKey,
    isHydrated,
    isCountryDetected,
    isCacheRestored,
    isAuthenticated,
    isRestoringSession,
    isCarryingOverSession,
    isTabConfigReady,
    hasUser: user.data !== undefined,
    isUserLoading: user.isLoading,
    isUserError: user.isError,
    userError: user.error,
  });
  return { cover, refetchUser: user.refetch };
}

function usePublishRouteOverTabs(segments: readonly string[]): void {
  const overTabs = isOverTabs(segments);
  useEffect(() => useRouteOverTabsStore.getState().set(overTabs), [overTabs]);
}

interface NavigatorViewProps {
  segments: readonly string[];
  isHidden: boolean;
  children: React.ReactNode;
}

/** Leaves room for the offline strip, and hides from screen readers what an overlay covers. */
function NavigatorView({ segments, isHidden, children }: NavigatorViewProps) {
  const hasSideBar = useSystemSideBarRegion();
  const insets = useSafeAreaInsets();
  const stripHeight = useOfflineBannerLayout(offlineStripHeight);
  const isSheet = isFullHeightSheetRoute(segments);
  const paddingBottom = offlineStripReserveFor(stripHeight, isSheet, platform);
  const innerInsets = useMemo(
    () => navigatorInsetsFor(insets, paddingBottom, platform, isSheet ? { stripHeight } : null),
    [insets, paddingBottom, isSheet, stripHeight],
  );

  return (
    <SafeAreaView
      edges={hasSideBar ? [] : ['left', 'right']}
      aria-hidden={isHidden}
      importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
      className="bg-background flex-1"
      style={{ paddingBottom }}
    >
      <SafeAreaInsetsContext value={innerInsets}>{children}</SafeAreaInsetsContext>
    </SafeAreaView>
  );
}

const fullScreenStep = { ...fullScreenModal, gestureEnabled: false };

function RootStack() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const background = useColor('--color-background');
  return (
    <Stack
      screenLayout={screenLayout}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: background } }}
    >
      <Stack.Screen name="index" options={{ animation: 'none' }} />
      <Stack.Screen name="tracking-priming" options={fullScreenStep} />
      <Stack.Screen name="account-state" options={{ gestureEnabled: false }} />
      <Stack.Protected guard={isAuthenticated}>
        <Stack.Screen name="(app)" options={{ animation: 'fade' }} />
        <Stack.Screen name="access-denied" options={{ gestureEnabled: false }} />
        <Stack.Screen name="phone-ask" options={fullScreenStep} />
        <Stack.Screen
          name="academic-profile-confirmation"
          options={{ ...fullScreenStep, animation: 'fade' }}
        />
        <Stack.Screen name="notification-priming" options={modal} />
      </Stack.Protected>
      <Stack.Protected guard={!isAuthenticated}>
        <Stack.Screen name="onboarding" />
        <Stack.Screen name="auth" />
      </Stack.Protected>
      <Stack.Protected guard={!isProductionBinary}>
        <Stack.Screen name="load-ota" options={{ ...modal, gestureEnabled: true }} />
        <Stack.Screen name="chat-stress" />
      </Stack.Protected>
    </Stack>
  );
}
