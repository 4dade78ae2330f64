import { type Href, type ImperativeRouter, router, useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { hasUserNavigated } from '@/components/navigation/sessionNavigation';
import { PlatformIcon } from '@/components/ui/platformIcon';
import { Pressable } from '@/components/ui/pressable';
import { useTranslation } from '@/localization';
import { subscribeHardwareBack } from '@/platform/hardwareBack';
import { isAndroid } from '@/platform/platformFacts';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

/** Where a thread closes to; a function is asked when it comes to that. */
export type Fallback = Href | (() => Href);

/** Back to where the student came from; onto the fallback when a link opened the thread first. */
export function resolveThreadBack(
  { back, dismissTo }: Pick<ImperativeRouter, 'back' | 'dismissTo'>,
  fallback: Fallback,
): void {
  if (hasUserNavigated()) back();
  else dismissTo(typeof fallback === 'function' ? fallback() : fallback);
}

/** The phone's back key follows the same rule while the screen is in front. */
export function useThreadHardwareBack(fallback: Fallback): void {
  const latest = useSyncedRef(fallback);
  useFocusEffect(
    useCallback(() => {
      if (!isAndroid) return;
      return subscribeHardwareBack(() => {
        resolveThreadBack(router, latest.current);
        return true;
      });
    }, [latest]),
  );
}

export function ThreadBackButton({
  fallbackHref,
  testID,
}: {
  fallbackHref: Fallback;
  testID?: string;
}) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      aria-label={t('v3.a11y.goBack')}
      testID={testID}
      hitSlop={8}
      onPress={() => resolveThreadBack(router, fallbackHref)}
    >
      <PlatformIcon
        ios="chevron.backward"
        android="arrow_back"
        size={24}
        className="text-foreground"
      />
    </Pressable>
  );
}
