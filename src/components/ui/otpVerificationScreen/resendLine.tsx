import { ActivityIndicator, View } from 'react-native';
import { useThemePalette } from '@/utils/theme';
import { Text } from '../brandText';
import { rf } from '../fontScale';
import { formatCountdown, useSecondsUntil } from './countdown';
import type { OTPStatus } from './hostChange';

interface ResendLineProps {
  resendAvailableAt: number;
  status: OTPStatus;
  resendTimer: (time: string) => string;
  resendLink: string;
  resendingLabel?: string;
  testID?: string;
  onResend: () => void;
}

/** Only this line is drawn again while the seconds pass. */
export function ResendLine({
  resendAvailableAt,
  status,
  resendTimer,
  resendLink,
  resendingLabel,
  testID,
  onResend,
}: ResendLineProps) {
  const { mutedForeground } = useThemePalette();
  const secondsLeft = useSecondsUntil(resendAvailableAt);
  const isEnabled = secondsLeft === 0 && status === 'idle';

  return (
    <View className="flex-row items-center gap-2">
      <Text
        size="text-sm"
        androidPaddingCompensation={false}
        className="text-muted-foreground shrink tabular-nums"
        style={{ lineHeight: rf(14) * 1.5 }}
      >
        {secondsLeft > 0 && `${resendTimer(formatCountdown(secondsLeft))} `}
        <Text
          size="text-sm"
          variant="medium"
          androidPaddingCompensation={false}
          role={isEnabled ? 'link' : undefined}
          aria-disabled={!isEnabled}
          testID={testID}
          className={isEnabled ? 'text-primary-text' : 'text-muted-foreground'}
          onPress={isEnabled ? onResend : undefined}
        >
          {resendLink}
        </Text>
      </Text>
      <View className="size-5">
        {status === 'resending' && (
          <ActivityIndicator
            size="small"
            color={mutedForeground}
            accessibilityLabel={resendingLabel}
          />
        )}
      </View>
    </View>
  );
}
