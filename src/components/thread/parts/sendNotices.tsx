import Clock from 'lucide-react-native/icons/clock';
import { View } from 'react-native';
import { type ExitAnimationsValues, withTiming } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { Icon } from '@/components/ui/icon';
import { useReduceMotion } from '@/components/ui/systemSettings';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import type { ChatMessage } from '@/data/conversations/chatMessage';
import { type Translate, useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { MessageSendFailed } from './messageSendFailed';

const COLLAPSE = { duration: 180 };

/** Gives the room below back step by step, so that the messages there don't jump. */
function collapseExit({ currentHeight }: ExitAnimationsValues) {
  'worklet';
  return {
    initialValues: { height: currentHeight, opacity: 1 },
    animations: { height: withTiming(0, COLLAPSE), opacity: withTiming(0, COLLAPSE) },
  };
}

/** Why a message was not sent. */
export function failedSendErrorText(
  { sendFailure, retryContext }: ChatMessage,
  sendBlockedText: string | null | undefined,
  t: Translate,
  offline: boolean,
): string {
  if (sendFailure?.text) return sendFailure.text;
  if (sendBlockedText) return sendBlockedText;
  return retryContext?.offline && offline
    ? t('v3.chat.message.sendFailed.offlineError')
    : t('v3.chat.message.sendFailed.defaultError');
}

interface FailedSendNoticeProps {
  message: ChatMessage;
  onRetry?: (messageId: string) => void;
  /** Goes before what happened to the message: the student may not send at all. */
  sendBlockedText?: string | null;
}

export function FailedSendNotice({ message, onRetry, sendBlockedText }: FailedSendNoticeProps) {
  const { t } = useTranslation();
  const { isOnline, isInternetReachable } = useNetworkState();
  const reduceMotion = useReduceMotion();
  if (message.sendStatus !== 'failed') return null;
  const canRetry = onRetry && message.sendFailure?.retryable !== false;
  const offline = !isOnline || !isInternetReachable;
  return (
    <NativeOnlyAnimatedView
      exiting={reduceMotion ? undefined : collapseExit}
      className="max-w-[76%] overflow-hidden"
    >
      <MessageSendFailed
        testID={TestIDs.chat.nativeTimeline.failedRetry}
        error={failedSendErrorText(message, sendBlockedText, t, offline)}
        onResend={canRetry ? () => onRetry(message.id) : undefined}
      />
    </NativeOnlyAnimatedView>
  );
}

/** Readers hear the same from the bubble above. */
export function QueuedSendNotice({ message }: { message: ChatMessage }) {
  const { t } = useTranslation();
  if (message.sendStatus !== 'queued') return null;
  return (
    <View
      aria-hidden
      testID={TestIDs.chat.nativeTimeline.queuedNotice}
      className="max-w-[76%] flex-row items-center gap-1.5 self-end"
    >
      <Icon as={Clock} className="text-muted-foreground size-4" />
      <Text className="text-muted-foreground shrink text-[13px] leading-[18px]">
        {t('v3.chat.message.queued.label')}
      </Text>
    </View>
  );
}
