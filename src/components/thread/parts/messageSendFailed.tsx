import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Pressable } from '@/components/ui/pressable';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';

interface MessageSendFailedProps {
  error?: string;
  /** Goes before `error`. */
  children?: string;
  onResend?: () => void;
  testID?: string;
}

/** Says below a message that it was not sent, and sends it again when pressed. */
export function MessageSendFailed({ error, children, onResend, testID }: MessageSendFailedProps) {
  const { t } = useTranslation();
  const reason = children || error || t('v3.chat.message.sendFailed.defaultError');
  const text = onResend ? `${reason} ${t('v3.chat.message.sendFailed.resend')}` : reason;
  const line = {
    testID,
    'aria-label': text,
    className: 'flex-row items-center justify-end gap-1.5 self-end',
    children: (
      <>
        <View
          aria-hidden
          className="bg-destructive size-4 items-center justify-center rounded-full"
        >
          <Text className="text-background text-[11px] leading-4 font-bold">!</Text>
        </View>
        <Text
          className={cn(
            'text-destructive-text shrink text-[13px] leading-[18px]',
            onResend && 'underline underline-offset-2',
          )}
        >
          {text}
        </Text>
      </>
    ),
  };
  return onResend ? (
    <Pressable
      role="button"
      feedback="opacity"
      pressedOpacity={0.6}
      ripple={false}
      onPress={onResend}
      {...line}
    />
  ) : (
    <View accessible role="alert" {...line} />
  );
}
