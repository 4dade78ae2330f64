import { ActivityIndicator, View } from 'react-native';
import { Text } from '@/components/ui/brandText';
import { Divider } from '@/components/ui/divider';
import { formatCountdown } from '@/components/ui/otpVerificationScreen';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { useColor } from '@/utils/theme';
import { useResendCountdown } from './useResendCountdown';

interface ResendBlockProps {
  /** When the code expires, in seconds since the epoch. */
  expiresAt?: number;
  isVerifying: boolean;
  isResending: boolean;
  /** Sends a new code and hands over when that one expires. */
  onResend: (restart: (expiresAt: number) => void) => void;
}

/** Offers a new code. Only this part is drawn again while the seconds pass. */
export function ResendBlock({ expiresAt, isVerifying, isResending, onResend }: ResendBlockProps) {
  const { t } = useTranslation();
  const spinner = useColor('--color-muted-foreground');
  const { secondsLeft, restart } = useResendCountdown(expiresAt);
  const isAllowed = secondsLeft === 0 && !isResending && !isVerifying;
  const timer = t('v3.auth.otp.resendTimer', { time: formatCountdown(secondsLeft) });

  return (
    <View>
      <Divider spacing="lg" />
      <Text size="text-sm" className="text-muted-foreground">
        {t('v3.auth.otp.didntReceive')}
      </Text>
      <View className="flex-row items-center gap-2">
        <Pressable
          role="button"
          accessibilityLabel={t('v3.auth.otp.resendLink')}
          accessibilityHint={isAllowed ? undefined : timer}
          accessibilityState={{ disabled: !isAllowed, busy: isResending }}
          disabled={!isAllowed}
          testID={TestIDs.onboarding.verifyOtp.resendLink}
          onPress={() => onResend(restart)}
          className="shrink py-1"
        >
          <Text size="text-sm" className="text-muted-foreground tabular-nums">
            {timer}{' '}
            <Text
              size="text-sm"
              androidPaddingCompensation={false}
              className={isAllowed ? 'text-primary-text' : 'text-muted-foreground'}
            >
              {t('v3.auth.otp.resendLink')}
            </Text>
          </Text>
        </Pressable>
        <View className="size-5">
          {isResending && <ActivityIndicator size="small" color={spinner} />}
        </View>
      </View>
    </View>
  );
}
