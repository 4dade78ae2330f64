import { useIsFocused } from 'expo-router/react-navigation';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useEffect, useRef } from 'react';
import { useChatActions } from '@/components/thread/chatContext';
import { Card } from '@/components/ui/card';
import {
  Empty,
  EmptyContent,
  EmptyDescription,
  EmptyHeader,
  EmptyMedia,
  EmptyTitle,
} from '@/components/ui/empty';
import { Icon } from '@/components/ui/icon';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { useIsAppActive } from '@/utils/react/useIsAppActive';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

export const SLOT_HYDRATION_RETRY_MS = 15_000;
export const SLOT_HYDRATION_MAX_ATTEMPTS = 20;

/** Tries again now and then, but only where somebody would notice. */
export function useSlotHydrationRetry(enabled: boolean, retry: () => void): void {
  const { isOnline } = useNetworkState();
  const isAppActive = useIsAppActive();
  const isFocused = useIsFocused();
  const attempts = useRef(0);
  const latest = useSyncedRef(retry);
  const isActive = enabled && isOnline && isAppActive && isFocused;

  useEffect(() => {
    if (!enabled) attempts.current = 0;
  }, [enabled]);
  useEffect(() => {
    if (!isActive) return;
    const timer = setInterval(() => {
      if (attempts.current >= SLOT_HYDRATION_MAX_ATTEMPTS) return clearInterval(timer);
      attempts.current += 1;
      latest.current();
    }, SLOT_HYDRATION_RETRY_MS);
    return () => clearInterval(timer);
  }, [isActive, latest]);
}

/** Stands in the composer's place when it is not known what belongs there. */
export function SlotLoadErrorSurface() {
  const { t } = useTranslation();
  const { retryComponentHydration } = useChatActions();
  useSlotHydrationRetry(true, retryComponentHydration);
  const retryText = t('v3.chat.history.loadError.submit');
  return (
    <Card testID={TestIDs.chat.slotLoadError.container} role="alert" className="w-full">
      <Empty className="flex-none px-4 py-2">
        <EmptyHeader>
          <EmptyMedia variant="icon">
            <Icon as={CircleAlert} />
          </EmptyMedia>
          <EmptyTitle>{t('v3.chat.choicePrompt.loadError.title')}</EmptyTitle>
          <EmptyDescription>{t('v3.chat.choicePrompt.loadError.description')}</EmptyDescription>
        </EmptyHeader>
        <EmptyContent>
          <Button
            variant="outline"
            size="sm"
            testID={TestIDs.chat.slotLoadError.retryButton}
            aria-label={retryText}
            onPress={retryComponentHydration}
          >
            <Icon as={RefreshCw} />
            <Text>{retryText}</Text>
          </Button>
        </EmptyContent>
      </Empty>
    </Card>
  );
}
