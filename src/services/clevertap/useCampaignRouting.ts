import { type ImperativeRouter, useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useForeground } from '@/hooks/useForeground';
import { loadSdk } from '@/platform/crm';
import { resolveTabDestination, tabHref } from '@/screens/Tabs/tabRoutes';
import {
  HOME_DESTINATION,
  type PushPayload,
  parseRouterDestination,
} from '@/services/notifications/pushPayload';
import { Logger } from '@/utils/logger';
import { useCleverTapBridgeStore } from './bridgeStore';

/** One tap can arrive twice. */
const TAP_SPACING_MS = 700;

let lastTapAt = 0;

const isPayload = (value: unknown): value is PushPayload =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export function openCampaignTap(router: Pick<ImperativeRouter, 'push'>, payload: unknown): void {
  useCleverTapBridgeStore.getState().markLive();
  const now = Date.now();
  if (now - lastTapAt < TAP_SPACING_MS) return;
  lastTapAt = now;

  const destination = parseRouterDestination(isPayload(payload) ? payload : {});
  try {
    router.push(tabHref(resolveTabDestination(destination)));
  } catch (error) {
    Logger.warn('[CleverTap] CTA navigation failed', error);
    if (destination.pathname === HOME_DESTINATION.pathname) return;
    try {
      router.push(tabHref(HOME_DESTINATION));
    } catch (fallbackError) {
      Logger.warn('[CleverTap] CTA home fall-back failed', fallbackError);
    }
  }
}

/** Opens the screen that a button of a CRM message names. */
export function useCampaignRouting(): void {
  const router = useRouter();
  const [tries, setTries] = useState(0);
  const hasFailed = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try registers again
  useEffect(() => {
    const sdk = loadSdk();
    const event = sdk?.CleverTapInAppNotificationButtonTapped;
    if (!sdk || !event) return;
    hasFailed.current = false;
    try {
      sdk.addListener(event, (payload) => openCampaignTap(router, payload));
    } catch {
      hasFailed.current = true;
    }
    return () => {
      try {
        sdk.removeListener(event);
      } catch {
        // It never listened.
      }
    };
  }, [router, tries]);

  useForeground(() => {
    if (hasFailed.current) setTries((count) => count + 1);
  });
}
