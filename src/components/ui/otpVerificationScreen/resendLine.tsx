import { formatCountdown, useSecondsUntil } from './countdown';
import type { OTPStatus } from './hostChange';
import { ResendRow } from './resendRow';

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
  const secondsLeft = useSecondsUntil(resendAvailableAt);
  return (
    <ResendRow
      role="link"
      wait={secondsLeft > 0 ? resendTimer(formatCountdown(secondsLeft)) : undefined}
      label={resendLink}
      isEnabled={secondsLeft === 0 && status === 'idle'}
      isSending={status === 'resending'}
      sendingLabel={resendingLabel}
      testID={testID}
      onPress={onResend}
    />
  );
}
