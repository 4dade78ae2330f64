import {
  useGlobalSearchParams,
  useIsFocused,
  useNavigation,
  useRootNavigationState,
  useRouter,
} from 'expo-router';
import type { NavigationProp, ParamListBase } from 'expo-router/react-navigation';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useExitWatchdog } from '@/components/navigation/useExitWatchdog';
import { useUIStore } from '@/data/app/uiStore';
import {
  noteNativeDismiss,
  selectLaunchInterstitialClear,
  usePrimingStore,
} from '@/services/permissions/primingStore';
import { addBreadcrumb } from '@/utils/crashReporting';
import { asText, compact } from '@/utils/jsonObject';
import { openQuestionCamera } from './openQuestionCamera';

/** Within this time the photo question must have left the screen. */
export const QA_LEAVE_BOUND_MS = 1500;

const leaveTrace = (message: string, data: Record<string, unknown>) =>
  addBreadcrumb({ category: 'qa-consent-gate', level: 'info', message, data });

/**
 * Leaves the photo question and asks for what the student has not agreed to yet; once they do, the
 * camera opens again for the same question.
 */
export function useLeaveWhenLocked(isLocked: boolean): void {
  const router = useRouter();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { conversation, explained, agent, target } = useGlobalSearchParams();
  const isClear = usePrimingStore(selectLaunchInterstitialClear);
  const isNavigatorReady = useRootNavigationState()?.key !== undefined;
  const isFocused = useIsFocused();
  const watchdog = useExitWatchdog();
  const hasLeft = useRef(false);
  const wasCovered = useRef(false);

  /** The way out led nowhere. */
  const backToStart = (branch: string) => {
    leaveTrace('leave:fallback', { branch });
    router.replace('/');
  };

  const goAway = (): string => {
    const canGoBack = navigation.canGoBack();
    const canDismiss = router.canDismiss();
    const branch = canGoBack ? 'goBack' : canDismiss ? 'dismissAll' : 'replace';
    const appStackRouteNames = navigation.getState()?.routes.map(({ name }) => name);
    leaveTrace('leave', { branch, canGoBack, canDismiss, appStackRouteNames });
    if (canGoBack) navigation.goBack();
    else if (canDismiss) router.dismissAll();
    else router.replace('/');
    return branch;
  };

  const leave = useEffectEvent(() => {
    if (hasLeft.current || !selectLaunchInterstitialClear(usePrimingStore.getState())) return;
    hasLeft.current = true;
    const question = compact({
      conversation: asText(conversation),
      explained: asText(explained),
      agent: asText(agent),
      target: asText(target),
    });
    const branch = goAway();
    // The disclaimer's sheet waits until this screen has gone.
    noteNativeDismiss();
    useUIStore.getState().openVyoDisclaimer(() => openQuestionCamera(question));
    watchdog.arm(QA_LEAVE_BOUND_MS, () => backToStart(branch));
  });

  useEffect(() => {
    if (isLocked && isClear && isNavigatorReady) leave();
  }, [isLocked, isClear, isNavigatorReady]);

  const noteFocus = useEffectEvent((focused: boolean) => {
    if (!hasLeft.current) return;
    if (!focused) wasCovered.current = true;
    else if (wasCovered.current && isLocked) backToStart('focus');
  });
  useEffect(() => noteFocus(isFocused), [isFocused]);
}
